import { Component, type ReactNode } from 'react';

interface GuardedProps {
  onError: (error: Error) => void;
  children: ReactNode;
}

/** Leaves its content out when that cannot be drawn. */
export class Guarded extends Component<GuardedProps> {
  state = { failed: false };
  static getDerivedStateFromError = () => ({ failed: true });

  componentDidCatch(error: Error) {
    this.props.onError(error);
  }

  render() {
    return this.state.failed ? null : this.props.children;
  }
}

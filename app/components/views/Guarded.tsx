import { Component, type ReactNode } from 'react';

interface GuardedProps {
  onError: (error: Error) => void;
  /** Draws what stands in for the content. */
  instead?: () => ReactNode;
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
    const { instead, children } = this.props;
    return this.state.failed ? instead?.() : children;
  }
}

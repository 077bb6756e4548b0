import { Component, createRef } from 'react';
import { AppEventBus } from './AppEventBus';
import { companionView, sendCommand } from './companionView';
import { type NidInfo, readIdentityCard } from './identityCard';
import { openTextReader } from './textReader';

interface Props {
  /** the picture of the card, or null while there is none */
  imagePath: [{ uri: string } | null];
  onSuccess?: (card: NidInfo) => void;
}

const NativeView = companionView('TextRecognitionView');

/**
 * Reads an identity card, and is not seen itself. What stands on it arrives as the event
 * "onSuccessRecognition", or else "onFailedRecognition".
 */
export class TextRecognitionView extends Component<Props> {
  private view = createRef<any>();
  private reader = NativeView ? null : openTextReader();
  private closed = false;

  componentWillUnmount() {
    this.closed = true;
    this.reader?.close();
  }

  onReadyView = async () => {
    if (!this.reader) {
      sendCommand(this.view.current, 'onReadyView');
      return;
    }
    const [picture] = this.props.imagePath;
    let card: NidInfo | null = null;
    try {
      card = picture && readIdentityCard(await this.reader.read(picture.uri));
    } catch (error) {
      if (!this.closed) console.warn('The card could not be read:', error);
    }
    // By now the page may be open anew, and would take it for the answer to its own picture.
    if (this.closed) return;
    if (card) AppEventBus.emit('onSuccessRecognition', card);
    else AppEventBus.emit('onFailedRecognition');
  };

  render() {
    return NativeView && <NativeView ref={this.view} {...this.props} />;
  }
}

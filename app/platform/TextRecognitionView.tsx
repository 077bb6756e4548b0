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

  componentWillUnmount() {
    this.reader?.close();
  }

  onReadyView = async () => {
    if (!this.reader) {
      sendCommand(this.view.current, 'onReadyView');
      return;
    }
    const [picture] = this.props.imagePath;
    try {
      const card = picture && readIdentityCard(await this.reader.read(picture.uri));
      if (card) AppEventBus.emit('onSuccessRecognition', card);
      else AppEventBus.emit('onFailedRecognition');
    } catch (error) {
      console.warn('The card could not be read:', error);
      AppEventBus.emit('onFailedRecognition');
    }
  };

  render() {
    return NativeView && <NativeView ref={this.view} {...this.props} />;
  }
}

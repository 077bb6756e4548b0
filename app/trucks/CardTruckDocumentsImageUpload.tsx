import { PickedPictures } from '#/base/PickedPictures';
import { Screen, type StandardState, standardDialogs } from '#/base/Screen';
import { ModalCameraGalleryOpen } from '#/components/modals/ModalCameraGalleryOpen';
import type { Picture } from '#/platform/pictures';
import { UploadTile, type UploadTileProps } from './UploadTile';

interface Props extends Omit<UploadTileProps, 'onPress'> {
  /** For the papers the caller opens the gallery or the camera, and keeps what comes of it. */
  pickSingle?: () => void;
  pickSingleWithCamera?: () => void;
  /** gets the photo of the truck, which is picked here */
  selectoption?: (picture: Pick<Picture, 'uri' | 'width' | 'height' | 'mime'>) => void;
}
interface State extends StandardState {
  isChoosing: boolean;
  picked?: string;
}

/** Asks for one picture, with all that it takes to get it. */
export class CardTruckDocumentsImageUpload extends Screen<Props, State> {
  state: State = { ...standardDialogs, isChoosing: false };
  private pictures = new PickedPictures(this, {
    preset: 'document',
    what: 'a picture of a card',
    onPick: ([{ uri, width, height, mime }]) => {
      this.setState({ picked: uri });
      this.props.selectoption?.({ uri, width, height, mime });
    },
  });

  render() {
    const { imageUri, brtaImage, pickSingle, pickSingleWithCamera, ...tile } = this.props;
    const { isChoosing, picked } = this.state;
    return (
      <>
        <UploadTile
          {...tile}
          brtaImage={brtaImage}
          imageUri={picked ?? imageUri}
          onPress={() => (brtaImage ? this.setState({ isChoosing: true }) : this.pictures.choose())}
        />
        {brtaImage ? (
          <ModalCameraGalleryOpen
            modalCameraGalleryVisibility={isChoosing}
            hideModal={() => this.setState({ isChoosing: false })}
            pickSingle={pickSingle}
            pickSingleWithCamera={(_, answer) => answer === 'granted' && pickSingleWithCamera?.()}
          />
        ) : (
          this.pictures.renderChooser()
        )}
      </>
    );
  }
}

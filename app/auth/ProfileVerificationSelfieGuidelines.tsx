import { View } from 'react-native';
import { Screen } from '#/base/Screen';
import { ButtonLargePrimary } from '#/components/buttons/Buttons';
import { Camera, Selfie } from '#/components/icons/Icons';
import { ListGuidelines } from '#/components/lists/Lists';
import { H3 } from '#/components/typography/Typography';
import { FB_EVENT } from '#/foundation/analytics/platformEvents';
import { i18n } from '#/foundation/i18n';
import { navigation } from '#/foundation/navigation';
import { openApplicationSettings, requestPermission } from '#/platform/permissions';
import { bottomButton, selfieGuidelines as styles } from './ProfileStyles';
import { VerificationPage } from './VerificationPage';

/** How to take the selfie; stays below the camera and opens what it has taken. */
export class ProfileVerificationSelfieGuidelines extends Screen<{}, {}> {
  state = {};

  componentDidMount() {
    this.listen('onSuccessTakingSelfie', this.openPreview);
  }

  private openPreview = ({ fileName }: { fileName: string }) => {
    // A second picture of the same blink, or one that comes late, finds the camera gone.
    if (navigation.currentScene() !== 'ProfileVerificationSelfie') return;
    navigation.push('ProfileVerificationSelfiePreview', { fileUri: fileName });
  };

  private captureSelfie = () => {
    FB_EVENT('Attempting to take a selfie for NID verification');
    void this.permissionForCamera();
  };
  private async permissionForCamera() {
    const answer = await requestPermission('camera');
    if (answer === 'granted') this.scene.push('ProfileVerificationSelfie');
    // The system no longer asks, so the button would do nothing at all.
    if (answer === 'blocked') await openApplicationSettings();
  }

  render() {
    return (
      <VerificationPage
        progress={0.66}
        onBack={this.menuBackPress}
        footer={
          <ButtonLargePrimary
            buttonContainerStyle={bottomButton}
            buttonTitle={i18n('Capture')}
            iconSource={<Camera />}
            onPressIn={this.captureSelfie}
          />
        }
      >
        <View style={styles.picture}>
          <Selfie width={120} height={120} />
        </View>
        <H3 textTitle={i18n('Take_Selfie')} textStyle={styles.title} />
        <ListGuidelines
          data={[i18n('Keep_Face_In_Circle'), i18n('Remove_Mask_Sunglass'), i18n('Blink_Eye')]}
        />
      </VerificationPage>
    );
  }
}

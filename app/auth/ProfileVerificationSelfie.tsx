import { View } from 'react-native';
import { H5 } from '#/components/typography/Typography';
import type { StandardFields } from '#/foundation/errorRule';
import { i18n, type TextKey } from '#/foundation/i18n';
import { type CameraStage, EyeBlinkView } from '#/platform/EyeBlinkView';
import { Screen } from '#/shell/Screen';
import { profileVerificationSelfiePreviewStyle as styles } from './ProfileStyles';
import { DarkPage } from './VerificationPage';

interface State extends StandardFields {
  /** which time the camera is open */
  round: number;
  isOpen: boolean;
  stage?: CameraStage;
}

const hints: Record<CameraStage, TextKey> = {
  searching: 'Keep_Face_In_Circle',
  ready: 'Blink_Eye',
  failed: 'Process_Failed_Try_Again',
};

/** The camera. Whoever comes back here finds it open again. */
export class ProfileVerificationSelfie extends Screen<{}, State> {
  state: State = { round: 0, isOpen: false };

  componentDidMount() {
    this.onFocus(() => this.setState(({ round }) => ({ round: round + 1, isOpen: true })));
    this.listen('onSuccessTakingSelfie', () => this.setState({ isOpen: false, stage: undefined }));
  }

  private onStage = (stage: CameraStage) => this.setState({ stage });

  render() {
    const { round, isOpen, stage } = this.state;
    return (
      <DarkPage>
        {isOpen && <EyeBlinkView key={round} onStage={this.onStage} />}
        <View style={styles.hint} accessibilityLiveRegion="polite">
          <H5 textTitle={stage && i18n(hints[stage])} textStyle={styles.hintText} />
        </View>
      </DarkPage>
    );
  }
}

import { FB_EVENT } from '#/foundation/analytics/platformEvents';
import { i18n } from '#/foundation/i18n';
import { navigation } from '#/foundation/navigation';
import type { Id } from '#/foundation/records';
import type { Picture } from '#/platform/pictures';
import { changedPostParams, fieldsOf } from './postFields';
import type { TruckSellPost, TruckSellPostDetails } from './records';
import { TruckBuySellService } from './TruckBuySellService';
import { imagesChanged, TruckSellingPostForm } from './TruckSellingPostForm';

/** Changes a post of the owner's own. */
export class TruckSellingPostEdit extends TruckSellingPostForm<{ productId: Id }> {
  protected service = new TruckBuySellService(this, 'TruckSellingPostEdit');
  protected title = 'Edit_Post' as const;
  protected submitTitle = 'Update_The_Ad' as const;
  private post?: TruckSellPostDetails;
  private stored: string[] = [];

  componentDidMount() {
    void this.loadModels();
    void this.service.getPostDetails(this.props.productId);
  }
  /** What is typed before the post has come would be written over by it. */
  protected isReady() {
    return !!this.post;
  }
  fetchDataOfPostDetails({ null_status, product_details, product_image }: TruckSellPost) {
    if (null_status === 1 || !product_details) {
      this.checkErrorNetOrApi();
      return;
    }
    this.post = product_details;
    this.stored = product_image ?? [];
    this.setState({ fields: fieldsOf(product_details), pictures: this.stored });
    if (this.state.models) this.hideModalLoading();
  }

  private log(changed: string[]) {
    if (!changed.length) return;
    this.service.adminPanelStickyForTruckBuySell({
      postId: this.props.productId,
      status: 'updated',
      actionTakenFor: changed,
    });
  }

  protected async submit() {
    const { fields, pictures } = this.state;
    if (!this.post) return;
    FB_EVENT('Edit post in TBS');
    this.showModalLoading();
    const { mandatory } = this;
    const params = changedPostParams(fields, this.post, {
      deleted_images: this.stored.filter((picture) => !pictures.includes(picture)),
      mandatory,
    });
    if (!(await this.service.updateTruckAdvertisement(params))) return;
    const images = pictures.filter((picture): picture is Picture => typeof picture !== 'string');
    const isSent = await this.picked.during(
      this.service.postTruckImagesInAdvertisement(
        { product_id: this.props.productId, images },
        this.stored.length,
      ),
    );
    this.hideModalLoading();
    const changed = [...this.actionTakenFor];
    if (!isSent) {
      this.log(changed.filter((label) => label !== imagesChanged));
      this.setState({ alert: 'Upload_was_Unsuccessful' });
      return;
    }
    this.log(changed);
    const isInReview = mandatory === 'yes';
    navigation.replace('MyPostList', {
      submitSuccessModalVisibility: isInReview,
      fromNotification: false,
      showToast: !isInReview,
      descriptionForToast: i18n('Have_Updated_The_Ad'),
    });
  }
}

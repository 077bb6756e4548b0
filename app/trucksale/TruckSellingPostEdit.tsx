import { i18n } from '#/foundation/i18n';
import { navigation } from '#/foundation/navigation';
import type { Id } from '#/foundation/records';
import { fieldsOf, mostPictures, versionOf } from './postFields';
import type { TruckSellPostDetails } from './records';
import { TruckBuySellService } from './TruckBuySellService';
import { imagesChanged } from './TruckSellingPostBase';
import { TruckSellingPostForm } from './TruckSellingPostForm';

/** Changes a post of the owner's own. */
export class TruckSellingPostEdit extends TruckSellingPostForm<{ productId: Id }> {
  protected service = new TruckBuySellService(this, 'TruckSellingPostEdit');
  protected title = 'Edit_Post' as const;
  protected submitTitle = 'Update_The_Ad' as const;
  protected event = 'Edit post in TBS' as const;
  private post?: TruckSellPostDetails;

  protected async load() {
    const answer = await this.look(this.props.productId);
    const post = answer?.product_details;
    if (!post) {
      if (answer) this.checkErrorNetOrApi();
      return false;
    }
    this.post = post;
    const fields = fieldsOf(post);
    this.progress.version = versionOf(fields, this.stored);
    const pictures = [...this.stored, ...this.state.selectedImages].slice(0, mostPictures);
    await this.apply({ fields, selectedImages: pictures });
    return true;
  }

  protected async save() {
    const { post, progress } = this;
    const { productId } = this.props;
    if (!post) return undefined;
    // An earlier upload may have arrived without an answer.
    if (progress.uploaded.length && !(await this.look(productId))) return undefined;
    if (!(await this.change(post))) return undefined;
    const removed = this.removed();
    const left = this.stored.filter((address) => !removed.includes(address));
    progress.version = versionOf(this.state.fields, left);
    return productId;
  }

  protected saved(postId: Id, isWhole: boolean) {
    const { arrayOfFieldNamesActionTakenFor, mandatory } = this.progress;
    const changed = arrayOfFieldNamesActionTakenFor.filter(
      (label) => isWhole || label !== imagesChanged,
    );
    if (changed.length) {
      this.service.adminPanelStickyForTruckBuySell({
        postId,
        status: 'updated',
        actionTakenFor: changed,
      });
    }
    if (!isWhole) return;
    const isInReview = mandatory === 'yes';
    navigation.replace('MyPostList', {
      submitSuccessModalVisibility: isInReview,
      fromNotification: false,
      showToast: !isInReview,
      descriptionForToast: i18n('Have_Updated_The_Ad'),
    });
  }
}

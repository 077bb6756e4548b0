import { navigation } from '#/foundation/navigation';
import { ownerId } from '#/foundation/owner';
import type { Id } from '#/foundation/records';
import { cleaned, type PostFields, setCreatePostParameters } from './postFields';
import type { TruckSellPostDetails } from './records';
import { TruckBuySellService } from './TruckBuySellService';
import { TruckSellingPostForm } from './TruckSellingPostForm';

/** Puts a truck up for sale. */
export class TruckSellingPostCreate extends TruckSellingPostForm {
  protected service = new TruckBuySellService(this, 'TruckSellingPostCreate');
  protected title = 'Post_Ad' as const;
  protected submitTitle = 'Submit_An_Ad' as const;
  protected event = 'Create post button in TBS' as const;
  /** what an earlier press has made, though something went wrong after that */
  private post?: TruckSellPostDetails | null;

  protected async load() {
    return true;
  }

  protected async save() {
    const { progress } = this;
    const { fields } = this.state;
    const { sent } = progress;
    if (sent && !(await this.findPost(sent))) return undefined;
    if (!this.post) {
      progress.sent = fields;
      await this.keepDraft();
      const answer = await this.service.createTruckAdvertisement(setCreatePostParameters(fields));
      progress.productId = answer?.product_id;
    } else if (JSON.stringify(fields) !== JSON.stringify(sent) || this.removed().length) {
      if (!(await this.change(this.post))) return undefined;
      progress.sent = fields;
    }
    return progress.productId;
  }

  /** False while nobody knows whether there is one. */
  private async findPost({ advertisingTitle, truckPrice, truckModel }: PostFields) {
    const { progress } = this;
    const userDetailsID = ownerId();
    if (!userDetailsID) {
      this.checkErrorNetOrApi();
      return false;
    }
    for (const status of ['pending', 'active'] as const) {
      if (progress.productId) break;
      const answer = await this.service.getTruckSellPostList({ userDetailsID, status });
      if (!answer) return false;
      progress.productId = answer.posts.find(
        (post) =>
          // Its pictures are sent only after the answer that got lost.
          !post.image &&
          post.title === cleaned(advertisingTitle) &&
          Number(post.price) === Number(truckPrice) &&
          post.model === truckModel,
      )?.product_id;
    }
    if (!progress.productId) return true;
    const answer = await this.look(progress.productId);
    this.post = answer?.product_details;
    if (answer && !this.post) progress.productId = undefined;
    return !!answer;
  }

  protected saved(postId: Id, isWhole: boolean) {
    if (!isWhole) return;
    this.service.adminPanelStickyForTruckBuySell({ postId, status: 'created' });
    navigation.replace('MyPostList', {
      submitSuccessModalVisibility: true,
      fromNotification: false,
    });
  }
}

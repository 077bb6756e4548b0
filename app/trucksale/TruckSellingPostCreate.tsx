import { FB_EVENT } from '#/foundation/analytics/platformEvents';
import { navigation } from '#/foundation/navigation';
import { ownerId } from '#/foundation/owner';
import { storage } from '#/foundation/storage';
import type { Picture } from '#/platform/pictures';
import { changedPostParams, cleaned, newPostParams, type PostFields } from './postFields';
import { TruckBuySellService } from './TruckBuySellService';
import { TruckSellingPostForm } from './TruckSellingPostForm';

interface Draft {
  owner: unknown;
  fields: PostFields;
}
const draftKey = 'salePostDraft';

/** Puts a truck up for sale. */
export class TruckSellingPostCreate extends TruckSellingPostForm {
  protected service = new TruckBuySellService(this, 'TruckSellingPostCreate');
  protected title = 'Post_Ad' as const;
  protected submitTitle = 'Submit_An_Ad' as const;
  /** Once the post stands, only its pictures are sent again. */
  private productId?: number;
  /** what was sent last, whether or not an answer came */
  private sentFields?: PostFields;
  private owner = ownerId();

  componentDidMount() {
    void this.loadModels();
    void this.readDraft();
    // Half an hour of typing survives the back key and a phone that ends the application.
    this.every(3000, this.keepDraft);
    this.until(this.keepDraft);
  }
  private async readDraft() {
    const draft = await storage.get<Draft>(draftKey).catch(() => null);
    if (draft && draft.owner === this.owner && !this.closed)
      this.setState({ fields: draft.fields });
  }
  private keptFields = this.state.fields;
  private keepDraft = () => {
    const { fields } = this.state;
    if (fields === this.keptFields || this.productId) return;
    this.keptFields = fields;
    void storage.set(draftKey, { owner: this.owner, fields } satisfies Draft);
  };

  /** The answer to the last press may have got lost after the post was made. */
  private async findSent({ title, price, model }: PostFields) {
    const userDetailsID = ownerId();
    const answer =
      userDetailsID &&
      (await this.service.getTruckSellPostList({ userDetailsID, status: 'pending' }));
    if (!answer) return false;
    this.productId = answer.posts.find(
      (post) =>
        post.title === cleaned(title) &&
        Number(post.price) === Number(price) &&
        post.model === model,
    )?.product_id;
    return true;
  }

  /** What was typed after the post stood, while its pictures had not arrived. */
  private async change(productId: number, fields: PostFields) {
    const answer = await this.service.getPostDetails(productId);
    if (!answer) return false;
    if (!answer.product_details) {
      this.checkErrorNetOrApi();
      return false;
    }
    const params = changedPostParams(fields, answer.product_details, {
      deleted_images: [],
      mandatory: 'yes',
    });
    return !!(await this.service.updateTruckAdvertisement(params));
  }

  protected async submit() {
    FB_EVENT('Create post button in TBS');
    this.showModalLoading();
    const { fields } = this.state;
    const { sentFields } = this;
    if (!this.productId && sentFields && !(await this.findSent(sentFields))) return;
    if (!this.productId) {
      this.sentFields = fields;
      const answer = await this.service.createTruckAdvertisement(newPostParams(fields));
      if (!answer) return;
      this.productId = answer.product_id;
    } else if (fields !== sentFields) {
      if (!(await this.change(this.productId, fields))) return;
      this.sentFields = fields;
    }
    void storage.remove(draftKey);
    const images = this.state.pictures as Picture[];
    const isSent = await this.picked.during(
      this.service.postTruckImagesInAdvertisement({ product_id: this.productId, images }),
    );
    this.hideModalLoading();
    if (!isSent) {
      this.setState({ alert: 'Upload_was_Unsuccessful' });
      return;
    }
    this.service.adminPanelStickyForTruckBuySell({ postId: this.productId, status: 'created' });
    navigation.replace('MyPostList', {
      submitSuccessModalVisibility: true,
      fromNotification: false,
    });
  }
}

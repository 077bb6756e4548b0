import { FB_EVENT } from '#/foundation/analytics/platformEvents';
import { navigation } from '#/foundation/navigation';
import { ownerId } from '#/foundation/owner';
import { storage } from '#/foundation/storage';
import type { Picture } from '#/platform/pictures';
import { newPostParams, type PostFields } from './postFields';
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

  componentDidMount() {
    void this.loadModels();
    void this.readDraft();
    // Half an hour of typing survives the back key and a phone that ends the application.
    this.every(3000, this.keepDraft);
    this.until(this.keepDraft);
  }
  private async readDraft() {
    const draft = await storage.get<Draft>(draftKey).catch(() => null);
    if (draft && draft.owner === ownerId() && !this.closed) this.setState({ fields: draft.fields });
  }
  private keptFields = this.state.fields;
  private keepDraft = () => {
    const { fields } = this.state;
    if (fields === this.keptFields || this.productId) return;
    this.keptFields = fields;
    void storage.set(draftKey, { owner: ownerId(), fields } satisfies Draft);
  };

  protected async submit() {
    FB_EVENT('Create post button in TBS');
    this.showModalLoading();
    if (!this.productId) {
      const answer = await this.service.createTruckAdvertisement(newPostParams(this.state.fields));
      if (!answer) return;
      this.productId = answer.product_id;
      void storage.remove(draftKey);
    }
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

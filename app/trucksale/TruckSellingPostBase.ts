import { PickedPictures } from '#/base/PickedPictures';
import { Screen, type StandardState, standardDialogs } from '#/base/Screen';
import type { FbEventKey } from '#/foundation/analytics/FbEventTable';
import { FB_EVENT } from '#/foundation/analytics/platformEvents';
import type { TextKey } from '#/foundation/i18n';
import { loadOwner } from '#/foundation/loadOwner';
import { navigation } from '#/foundation/navigation';
import { currentOwner } from '#/foundation/owner';
import type { Id } from '#/foundation/records';
import { onBackground } from '#/platform/foreground';
import type { Picture } from '#/platform/pictures';
import { draftPlace, type PostDraft, type Progress } from './postDrafts';
import {
  emptyFields,
  isPicked,
  mostPictures,
  type PostFields,
  type PostPicture,
  setUpdatedPostParameters,
} from './postFields';
import type { TruckModelOption, TruckSellPost, TruckSellPostDetails } from './records';
import type { TruckBuySellService } from './TruckBuySellService';

const largestPicture = 1_000_000;

interface State extends StandardState {
  fields: PostFields;
  selectedImages: PostPicture[];
  truckModelSuggestions?: TruckModelOption[];
  sheet?:
    | 'place'
    | 'selectedManufacturingYear'
    | 'selectedRegistrationYear'
    | 'truckNumber'
    | 'phone';
  toolTipVisibility: boolean;
  /** what the red bar says */
  snackbarTitle?: TextKey;
  /** what was written here before, until he has said what becomes of it */
  found?: PostDraft;
}

// What was changed, as the office reads it. Some of it means another review of the post.
const changes: Partial<Record<keyof PostFields, string>> = {
  place: 'Location Updated',
  truckModel: 'Truck Category Updated',
  truckCapacity: 'Truck Category Updated',
  truckSize: 'Truck Category Updated',
  advertisingTitle: 'Title Updated',
  truckPrice: 'Price Updated',
  advertisingDetails: 'Description Updated',
  selectedManufacturingYear: 'Truck Model year updated',
};
export const truckNumberChanged = 'Truck Serial number updated';
export const imagesChanged = 'Image Updated';
const needReview = new Set<keyof PostFields>([
  'advertisingTitle',
  'advertisingDetails',
  'truckPrice',
  'videoLink',
]);

/** What a form of a post does. All that is written stays in the phone until it was sent. */
export abstract class TruckSellingPostBase<Props extends { productId?: Id } = {}> extends Screen<
  Props,
  State
> {
  state: State = {
    ...standardDialogs,
    modalLoadingVisibility: true,
    fields: emptyFields,
    selectedImages: [],
    toolTipVisibility: false,
  };
  protected abstract service: TruckBuySellService;
  protected abstract event: FbEventKey;
  /** Brings what the form begins with; false when there is nothing to write in. */
  protected abstract load(): Promise<boolean>;
  /** Sends everything but new pictures, and resolves with the post's id; with nothing when it failed. */
  protected abstract save(): Promise<Id | undefined>;
  /** Everything has arrived, or everything but the new pictures. */
  protected abstract saved(productId: Id, isWhole: boolean): void;

  protected progress: Progress = {
    arrayOfFieldNamesActionTakenFor: [],
    mandatory: 'no',
    uploaded: [],
  };
  /** addresses of the pictures that the post has at the back end */
  protected stored: string[] = [];
  private isReady = false;
  protected picked = new PickedPictures(this, {
    preset: 'document',
    most: mostPictures,
    what: `post ${this.props.productId ?? ''}`,
    onPick: (pictures) => this.handleImageSelection(pictures),
    keeps: () => (this.kept?.selectedImages ?? []).filter(isPicked),
  });

  componentDidMount() {
    void this.open();
    this.listen('ownerLoaded', () => this.forceUpdate());
  }
  private async open() {
    await Promise.all([this.loadModels(), this.begin()]);
    if (this.isReady) this.hideModalLoading();
  }
  private isLoadingModels = false;
  protected async loadModels({ silent = false } = {}) {
    if (this.isLoadingModels || this.state.truckModelSuggestions) return;
    this.isLoadingModels = true;
    const models = await this.service.getAllTruckModelsList({ silent });
    this.isLoadingModels = false;
    if (models) this.setState({ truckModelSuggestions: models });
  }
  private async begin() {
    if (!(await this.load())) return;
    const draft = await this.drafts.read();
    if (this.closed) return;
    // A post that was changed elsewhere meanwhile is newer than its draft.
    const found = draft?.progress.version === this.progress.version ? draft : undefined;
    this.kept = found;
    this.written = JSON.stringify(this.draft());
    this.setState({ found });
    this.every(3000, this.keepDraft);
    this.until(this.keepDraft);
    const leaving = onBackground(this.keepDraft);
    this.until(() => leaving.remove());
    this.isReady = true;
  }
  /** Nothing typed is lost. Without the models there is still much to write, or a way back. */
  tryAgainAfterErrorOccurence = () => {
    this.hideStandardDialogs();
    if (this.isReady) void this.loadModels({ silent: true });
    else navigation.pop();
  };

  /** Resolves when the state holds it. */
  protected apply(change: Partial<State>) {
    return new Promise<void>((applied) => this.setState(change as State, applied));
  }

  // The draft

  private drafts = draftPlace(this.props.productId);
  /** the draft that lies in the phone */
  private kept?: PostDraft;
  private written = '';
  private draft(): PostDraft {
    const { fields, selectedImages } = this.state;
    return { fields, selectedImages, progress: this.progress };
  }
  protected keepDraft = async () => {
    const written = JSON.stringify(this.draft());
    if (written === this.written || this.state.found) return;
    this.written = written;
    this.kept = JSON.parse(written);
    await this.drafts.keep(this.kept);
  };
  protected resume = async ({ fields, selectedImages, progress }: PostDraft) => {
    const there = await this.picked.restore(selectedImages.filter(isPicked));
    // Android may have handed over one more that was taken before it ended the application.
    const taken = this.state.selectedImages.filter(isPicked);
    this.progress = progress;
    await this.apply({
      found: undefined,
      fields,
      selectedImages: selectedImages.filter(
        (picture) => !isPicked(picture) || there.includes(picture),
      ),
      snackbarTitle:
        progress.sent || progress.uploaded.length ? 'Upload_was_Unsuccessful' : undefined,
    });
    if (taken.length) this.handleImageSelection(taken);
  };
  /** The draft goes when something else is written, so a slip of the finger costs nothing. */
  protected startOver = () => {
    void this.picked.restore((this.kept?.selectedImages ?? []).filter(isPicked));
    this.setState({ found: undefined });
  };

  // Sending

  /** How the post stands by now; nothing while nobody knows. */
  protected async look(productId: Id): Promise<TruckSellPost | undefined> {
    const answer: TruckSellPost | undefined = await this.service.getPostDetails(productId);
    if (!answer) return undefined;
    const images = Array.isArray(answer.product_image) ? answer.product_image : [];
    // Pictures whose upload went unanswered may have arrived all the same, in their order.
    const arrived = images.filter((address) => !this.stored.includes(address));
    const addressOf = ({ uri }: Picture) => arrived[this.progress.uploaded.indexOf(uri)];
    const pictures = this.state.selectedImages.map((picture) =>
      isPicked(picture) ? (addressOf(picture) ?? picture) : picture,
    );
    this.stored = images;
    await this.apply({ selectedImages: pictures });
    return answer;
  }
  protected removed() {
    return this.stored.filter((address) => !this.state.selectedImages.includes(address));
  }
  protected async change(post: TruckSellPostDetails) {
    const params = setUpdatedPostParameters(this.state.fields, post, {
      deleted_images: this.removed(),
      mandatory: this.progress.mandatory,
    });
    return !!(await this.service.updateTruckAdvertisement(params));
  }
  private async upload(product_id: Id) {
    const images = this.state.selectedImages.filter(isPicked);
    this.progress.uploaded = images.map(({ uri }) => uri);
    await this.keepDraft();
    return !!(await this.picked.during(
      this.service.postTruckImagesInAdvertisement({ product_id, images }, this.stored.length),
    ));
  }
  protected onPressSubmitButton = async () => {
    FB_EVENT(this.event);
    this.setState({ modalLoadingVisibility: true, snackbarTitle: undefined });
    try {
      // Nobody could call him about a post without his number.
      if (!currentOwner()) await loadOwner();
    } catch (error) {
      this.checkErrorNetOrApi(error);
      return;
    }
    const productId = await this.save();
    if (productId === undefined) return;
    const isWhole = await this.upload(productId);
    if (this.closed) return;
    this.hideModalLoading();
    if (isWhole) {
      this.kept = undefined;
      this.written = JSON.stringify(this.draft());
      void this.drafts.keep();
    } else this.setState({ snackbarTitle: 'Upload_was_Unsuccessful' });
    this.saved(productId, isWhole);
  };

  // Changes

  protected set(change: Partial<PostFields>) {
    for (const name of Object.keys(change) as (keyof PostFields)[]) {
      this.addElementToArrayOfFieldNamesActionTakenFor(changes[name]);
      if (needReview.has(name)) this.progress.mandatory = 'yes';
    }
    this.setState(({ fields }) => ({ fields: { ...fields, ...change } }));
  }
  protected addElementToArrayOfFieldNamesActionTakenFor(label?: string) {
    const { arrayOfFieldNamesActionTakenFor } = this.progress;
    if (label && !arrayOfFieldNamesActionTakenFor.includes(label))
      arrayOfFieldNamesActionTakenFor.push(label);
  }

  protected choosePictures = () => {
    if (this.state.selectedImages.length < mostPictures) this.picked.choose();
    else this.setState({ snackbarTitle: 'Can_Select_Maximum_5_Pictures' });
  };
  private handleImageSelection(picked: Picture[]) {
    const { selectedImages } = this.state;
    const small = picked.filter(({ size }) => size <= largestPicture);
    const added = small.slice(0, mostPictures - selectedImages.length);
    if (added.length < small.length)
      this.setState({ snackbarTitle: 'Can_Select_Maximum_5_Pictures' });
    else if (small.length < picked.length) {
      this.setState({ snackbarTitle: 'Images_Larger_Than_1MB_Are_Not_Acceptable' });
    }
    if (added.length) this.setPictures([...selectedImages, ...added]);
  }
  protected handleImageDelete = (removed: PostPicture) =>
    this.setPictures(this.state.selectedImages.filter((picture) => picture !== removed));
  private setPictures(pictures: PostPicture[]) {
    this.progress.mandatory = 'yes';
    this.addElementToArrayOfFieldNamesActionTakenFor(imagesChanged);
    this.setState({ selectedImages: pictures });
  }
}

import { ModalCameraGalleryOpen } from '#/components/modals/ModalCameraGalleryOpen';
import { ModalLoadingScreen } from '#/components/modals/StandardDialogs';
import { i18n } from '#/foundation/i18n';
import { ownerId } from '#/foundation/owner';
import { storage } from '#/foundation/storage';
import {
  openApplicationSettings,
  type PermissionAnswer,
  requestPermission,
} from '#/platform/permissions';
import {
  deletePictures,
  hasPicture,
  lostPictures,
  type Picture,
  type PictureOptions,
  pickPictures,
  takePicture,
} from '#/platform/pictures';
import { showToast } from '#/platform/toast';
import type { Screen } from './Screen';

/** The size in which each kind of picture is sent, and how the owner cuts it. */
const presets = {
  profile: { width: 500, height: 500, crop: 'square' },
  identityCard: { width: 640, height: 480, crop: true },
  // At full quality a sharp picture would be larger than the back end takes.
  document: { width: 1200, height: 800, crop: true, quality: 0.9 },
} satisfies Record<string, PictureOptions>;

interface Wanted<Which> {
  preset: keyof typeof presets;
  /** how many the gallery may give at once; one when nothing is said */
  most?: number;
  /**
   * What they show, and of which truck or post. Android may drop the application behind its camera;
   * a screen that asks for the same later gets them.
   */
  what: string;
  onPick: (pictures: Picture[], which: Which) => void;
  onChoice?: (choice: 'camera' | 'gallery' | 'none') => void;
  /** The chooser has closed, whatever was chosen. */
  onClose?: (which: Which) => void;
  /** in place of a toast */
  onFailure?: () => void;
  /** what a draft still needs when the screen has closed; `restore` brings it back */
  keeps?: () => Picture[];
}

const memory = 'askedPictures';
interface Asked {
  what: string;
  which: any;
}

/** Those of open screens: what one has taken over from a draft, the one below may still show. */
const holders = new Set<PickedPictures<any>>();

/**
 * The pictures that an owner gives to a screen. Their files stay until the screen has closed and
 * every upload of them was answered.
 */
export class PickedPictures<Which = void> {
  private shown = { chooser: false, loading: false };
  private which?: Which;
  private files: string[] = [];
  private uploads: Promise<unknown>[] = [];

  constructor(
    private readonly screen: Screen<any, any>,
    private readonly wanted: Wanted<Which>,
  ) {
    screen.until(() => void this.cleanUp());
    // Read before anything is asked for anew.
    const asked = storage.get<Asked>(memory).catch(() => null);
    screen.after(0, async () => this.takeLost(await asked));
  }

  /** Asks where the pictures come from; `which` of several is told to `onPick`. */
  choose = (which: Which) => {
    this.which = which;
    this.show({ chooser: true });
  };

  /** Goes straight to the camera. */
  photograph = async (which: Which) => {
    this.which = which;
    const answer = await requestPermission('camera').catch(() => 'denied' as const);
    await this.open(takePicture, answer);
  };

  /** Those of the pictures, kept by an earlier screen, that the phone still has. */
  async restore(pictures: Picture[]) {
    const there = await Promise.all(pictures.map(hasPicture));
    const restored = pictures.filter((_, place) => there[place]);
    this.hold(restored);
    return restored;
  }

  /** Keeps the files as long as this upload reads them. */
  during<T>(upload: Promise<T>): Promise<T> {
    this.uploads.push(upload);
    return upload;
  }

  /** What the screen draws for them, over everything else. */
  renderChooser() {
    const { onChoice, onClose } = this.wanted;
    return (
      <>
        <ModalCameraGalleryOpen
          modalCameraGalleryVisibility={this.shown.chooser}
          hideModal={() => {
            this.show({ chooser: false });
            onClose?.(this.which as Which);
          }}
          pickSingle={() => {
            onChoice?.('gallery');
            void this.open(pickPictures, 'granted');
          }}
          pickSingleWithCamera={(_, answer) => {
            onChoice?.('camera');
            void this.open(takePicture, answer);
          }}
          callAnalyticsOnPress={() => onChoice?.('none')}
        />
        <ModalLoadingScreen loadingtruck={this.shown.loading} />
      </>
    );
  }

  private show(change: Partial<typeof this.shown>) {
    this.shown = { ...this.shown, ...change };
    if (!this.screen.closed) this.screen.forceUpdate();
  }

  private about() {
    return `${this.wanted.what} ${ownerId()}`;
  }

  private async open(source: typeof takePicture, answer: PermissionAnswer) {
    // The system no longer asks, so the camera would stay shut without a word.
    if (answer === 'blocked') await openApplicationSettings();
    if (answer !== 'granted') return;
    void storage.set(memory, { what: this.about(), which: this.which } satisfies Asked);
    await this.take(source);
    void storage.remove(memory);
  }

  private async takeLost(asked: Asked | null) {
    if (asked?.what !== this.about()) return;
    void storage.remove(memory);
    this.which = asked.which;
    await this.take(lostPictures);
  }

  private async take(source: typeof takePicture) {
    const { preset, most, onPick, onFailure } = this.wanted;
    let chosen = 0;
    const onChosen = (count: number) => {
      chosen = count;
      this.show({ loading: true });
    };
    try {
      const pictures = await source({ ...presets[preset], most, onChosen });
      this.hold(pictures);
      if (this.screen.closed) void this.cleanUp();
      else if (pictures.length) onPick(pictures, this.which as Which);
      if (pictures.length < chosen) throw new Error(`${chosen - pictures.length} not readable`);
    } catch (error) {
      console.warn('Could not pick a picture:', error);
      if (onFailure) onFailure();
      else showToast(i18n('Process_Failed_Try_Again'));
    }
    this.show({ loading: false });
  }

  private hold(pictures: Picture[]) {
    this.files.push(...pictures.map(({ uri }) => uri));
    if (!this.screen.closed) holders.add(this);
  }
  private async cleanUp() {
    holders.delete(this);
    await Promise.allSettled(this.uploads);
    const kept = this.wanted.keeps?.().map(({ uri }) => uri) ?? [];
    for (const { files } of holders) kept.push(...files);
    deletePictures(this.files.filter((uri) => !kept.includes(uri)));
    this.files = [];
  }
}

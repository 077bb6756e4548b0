import { TruckSellingPostForm } from './TruckSellingPostForm';

/** Form for a new post. */
export class TruckSellingPostCreate extends TruckSellingPostForm {
  protected title = 'Post_Ad' as const;
  protected submitTitle = 'Submit_An_Ad' as const;
  protected event = 'Create post button in TBS' as const;

  protected leaveSent() {
    this.scene.replace('MyPostList', {
      submitSuccessModalVisibility: true,
      fromNotification: false,
    });
  }
}

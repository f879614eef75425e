/** What the dialog passes to the code that saves the image. */
export interface AvatarUploadRequest {
  file: File;
  onSuccess: () => void;
  /** Shows the failure in the dialog. */
  onError: (message?: string) => void;
}

export const UPLOAD_FAILURE = "The picture couldn't be saved. Try again.";

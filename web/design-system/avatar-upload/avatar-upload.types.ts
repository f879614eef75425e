/** What a dialog hands over to whoever saves the picture. */
export interface AvatarUploadRequest {
  file: File;
  onSuccess: () => void;
  /** Shows in the dialog that it didn't work. */
  onError: () => void;
}

export const UPLOAD_FAILURE = "The picture couldn't be saved. Try again.";

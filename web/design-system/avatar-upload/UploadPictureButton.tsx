import { FileUpload } from "@/icons/lib/FileUpload";
import { Button } from "../button/Button";

interface UploadPictureButtonProps {
  /** A file is over the dialog, or an image was chosen. */
  isProminent: boolean;
  disabled?: boolean;
  onClick: () => void;
}

export function UploadPictureButton({ isProminent, disabled, onClick }: UploadPictureButtonProps) {
  return (
    <Button size="sm" kind={isProminent ? "primary" : "plain"} icon={FileUpload} disabled={disabled} onClick={onClick}>
      Upload picture
    </Button>
  );
}

/*
 * Shows the upload field in its modes and outcomes with simulated uploads, and the status
 * indicator by itself.
 */
import { UploadFile } from "./UploadFile";
import { UploadStatusIndicator } from "./UploadStatusIndicator";

/**
 * Keeps a picked file in its loading state for a second, then resolves, which marks it as
 * uploaded.
 */
const wait = () => new Promise((resolve) => setTimeout(resolve, 1000));

export function OneImage() {
  return (
    <div style={{ width: 360 }}>
      <UploadFile
        mode="single"
        displayMode="preview"
        accept="image/*"
        maxSize={5 * 1024 * 1024}
        description="JPEG or PNG, up to 5 MB"
        ariaLabel="Picture of the campaign"
        onUpload={wait}
      />
    </div>
  );
}

export function SeveralFiles() {
  return (
    <div style={{ width: 360 }}>
      <UploadFile accept=".pdf,.txt" description="PDF or text" onUpload={wait} />
    </div>
  );
}

/**
 * Rejects at once, so a picked file goes to the error state. `Offline` isn't displayed: the field
 * drops the reason, and the indicator shows its own fallback message.
 */
export function Failing() {
  return (
    <div style={{ width: 360 }}>
      <UploadFile mode="single" displayMode="preview" onUpload={() => Promise.reject(new Error("Offline"))} />
    </div>
  );
}

export function Status() {
  return (
    <div style={{ display: "flex", gap: 16 }}>
      <UploadStatusIndicator state={{ status: "success" }} />
      <UploadStatusIndicator state={{ status: "success" }} withLabel />
      <UploadStatusIndicator state={{ status: "error", errorMessage: "The file is damaged." }} />
      <UploadStatusIndicator state={{ status: "error" }} withLabel />
    </div>
  );
}

/**
 * A disabled field takes no files from the picker or a drop, so `wait` isn't called.
 */
export function Disabled() {
  return (
    <div style={{ width: 360 }}>
      <UploadFile disabled description="Only administrators can add files." onUpload={wait} />
    </div>
  );
}

import { useState } from "react";
import { LinkPopoverForm, type LinkValue } from "./LinkPopoverForm";
import { LinkPopoverView } from "./LinkPopoverView";

interface LinkPopoverContentProps extends LinkValue {
  /** The link has no URL of its own yet. */
  isNewLink: boolean;
  startInEdit: boolean;
  onSave: (link: LinkValue) => void;
  onCancel: () => void;
  onUnlink: () => void;
}

/** Shows a link or edits it. Cancelling returns to the view when the form was opened from there. */
export function LinkPopoverContent(props: LinkPopoverContentProps) {
  const { url, label, isNewLink, startInEdit, onSave, onCancel, onUnlink } = props;
  const [isEditing, setIsEditing] = useState(false);
  if (!isEditing && !isNewLink && !startInEdit) {
    return <LinkPopoverView url={url} label={label} onEdit={() => setIsEditing(true)} onUnlink={onUnlink} />;
  }
  return (
    <LinkPopoverForm
      // A pasted URL would land behind the placeholder's scheme.
      url={isNewLink ? "" : url}
      label={isNewLink && label === url ? "" : label}
      initialFocus={isEditing ? "label" : "url"}
      onSave={(link) => {
        setIsEditing(false);
        onSave(link);
      }}
      onCancel={isEditing ? () => setIsEditing(false) : onCancel}
    />
  );
}

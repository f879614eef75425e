/*
 * Shows each queued form as a removable tile, reusing the attachment tiles with a form icon and
 * the description "Form". The component holds no state: removing a tile only reports the form's
 * ID, and the tile goes once the caller passes a shorter list.
 */
import { AddTemplate } from "@/icons/lib/AddTemplate";
import type { DraftCustomForm } from "@/stores/inbox-chats/inbox-chats.types";
import { DetailsTile } from "../../attachments/DetailsTile";
import { RemovableTile } from "../../attachments/RemovableTile";

interface QueuedFormTilesProps {
  forms: readonly DraftCustomForm[];
  isTooltipDisabled: boolean;
  onRemove: (formId: string) => void;
}

export function QueuedFormTiles({ forms, isTooltipDisabled, onRemove }: QueuedFormTilesProps) {
  return forms.map(({ ID, name }) => (
    <RemovableTile
      key={ID}
      tooltipContent={name}
      removeLabel="Remove form"
      isTooltipDisabled={isTooltipDisabled}
      onRemove={() => onRemove(ID)}
    >
      <DetailsTile fileName={name} extension="" fileType="other" icon={AddTemplate} description="Form" />
    </RemovableTile>
  ));
}

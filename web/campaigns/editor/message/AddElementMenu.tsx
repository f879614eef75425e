/*
 * Offers the elements that can still be added to the message, depending on its type and on what it
 * already holds. A choice writes an empty element to the form and then names it through onAdded,
 * so that the parent can open or focus it. The image is an exception: nothing is written until one
 * is picked, so the parent alone knows that its area shows.
 */
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { Add } from "@/icons/lib/Add";
import { CampaignAddon } from "../../model/campaign.types";
import { MessageLimits } from "../form/editor-messages";
import { createButton } from "./buttons";
import styles from "./MessageEditor.module.css";
import { useMessagePart } from "./use-message-part";

interface AddElementMenuProps {
  hasImage: boolean;
  /** Called with what the user should edit next: "image", "title", "subtitle" or a button's postback id. */
  onAdded: (element: string) => void;
}

export function AddElementMenu({ hasImage, onAdded }: AddElementMenuProps) {
  const { type, element, buttons, hasAddon, changeElement, setAddon } = useMessagePart();
  const [isCard, isRich] = [type === "card", type !== "text"];

  function addText(field: "title" | "subtitle") {
    // An empty text makes the field exist, while undefined means that it is absent. The choice
    // therefore disappears from the menu at once.
    changeElement({ [field]: "" });
    onAdded(field);
  }

  function addButton() {
    const button = createButton(buttons);
    // Builds a new array and leaves the form's current one unchanged.
    changeElement({ buttons: [...buttons, button] });
    onAdded(button.postback_id);
  }

  // A text message passes just the last check. Once it has its message area, no choice is left and
  // the menu is hidden but keeps its space.
  const choices: [label: string, isOffered: boolean, add: () => void][] = [
    ["Add image", isCard && !hasImage, () => onAdded("image")],
    ["Add title", isRich && element.title === undefined, () => addText("title")],
    ["Add subtitle", isCard && element.subtitle === undefined, () => addText("subtitle")],
    [`Add button (max ${MessageLimits.BUTTONS})`, isRich && buttons.length < MessageLimits.BUTTONS, addButton],
    ["Add message area", !hasAddon, () => setAddon(CampaignAddon.MessageInput)],
  ];
  const options = choices
    .filter(([, isOffered]) => isOffered)
    .map(([label, , onClick]) => ({ key: label, element: label, onClick }));

  return (
    <div className={styles.add} style={{ visibility: options.length > 0 ? "visible" : "hidden" }}>
      <ActionMenu
        portal
        placement="bottom"
        options={options}
        triggerRenderer={<Button kind="secondary" size="sm" icon={Add} tooltipContent="Add element" />}
      />
    </div>
  );
}

/*
 * Shows a message button as the visitor would see it and opens its editor in a popover beside it.
 * The parent owns the open state and the deletion, while the errors are looked up here once and
 * serve both the button's face and the editor. The face is an error notice, a copy row or a
 * preview button, decided in that order.
 */
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Popover } from "@/design-system/popover/Popover";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import type { GreetingButton } from "@/services/configuration/greetings/greetings.types";
import { CampaignPreviewButton, CopyRow } from "../../preview/message-parts";
import { campaignEditorMessages } from "../form/editor-messages";
import { ButtonEditorPanel } from "./ButtonEditorPanel";
import styles from "./MessageEditor.module.css";
import { Removable } from "./Removable";
import { useMessagePart } from "./use-message-part";

interface ButtonFieldProps {
  value: GreetingButton;
  index: number;
  /** Its editor is open. */
  isActive: boolean;
  /**
   * Reports a wish to open or close. The popover follows isActive, so nothing happens unless the
   * parent changes it.
   */
  onActiveChange: (isActive: boolean) => void;
  onDelete: () => void;
}

/** A button of the message, which opens its editor when pressed. */
export function ButtonField({ value, index, isActive, onActiveChange, onDelete }: ButtonFieldProps) {
  const { type, getError } = useMessagePart();
  // The form names errors by position: the second button has index 1 and reads
  // "element.buttons.1.text". A wrong index would show another button's errors.
  const errors = { text: getError(`element.buttons.${index}.text`), value: getError(`element.buttons.${index}.value`) };
  const hasError = Boolean(errors.text || errors.value);
  // While the user retypes the text, an empty one isn't a mistake yet.
  const isRetyping = isActive && value.text === "";
  // Buttons sit inside a card at full size, but below the bubble of other messages as small
  // replies.
  const size = type === "card" ? "large" : "small";

  function renderFace() {
    // With the editor open and the text cleared, the face shows the placeholder text. Closing the
    // editor with the text still empty turns it into the error notice. A wrong value is also held
    // back while the text is empty.
    if (hasError && !isRetyping) {
      const text = (
        <>
          <Icon source={AlertCircle} size="small" />
          {campaignEditorMessages.incorrectButton}
        </>
      );
      // biome-ignore lint/a11y/useValidAriaRole: this is the button's style, not an ARIA role.
      return <CampaignPreviewButton text={text} size={size} role="danger" />;
    }
    // Reached with an empty text too, so the button keeps a visible label to press.
    const text = value.text || campaignEditorMessages.emptyButton;
    // A copy row has neither role nor size, so those settings have no effect on this type.
    if (value.type === "copy") return <CopyRow text={text} />;
    return <CampaignPreviewButton text={text} size={size} role={value.role} />;
  }

  return (
    <Removable label="Remove button" onRemove={onDelete}>
      <Popover
        portal
        placement="left-start"
        flipOptions={{ fallbackPlacements: ["left-end", "bottom", "top"] }}
        offsetSize={16}
        floatingStrategy="fixed"
        ariaLabel="Edit button"
        isVisible={isActive}
        onOpen={() => onActiveChange(true)}
        onClose={() => onActiveChange(false)}
        triggerRenderer={
          <button
            type="button"
            aria-expanded={isActive}
            className={classNames(styles.button, isActive && styles["button--active"])}
          >
            {renderFace()}
          </button>
        }
      >
        <ButtonEditorPanel button={value} index={index} errors={errors} onClose={() => onActiveChange(false)} />
      </Popover>
    </Removable>
  );
}

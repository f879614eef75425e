/*
 * Lays out the campaign message as the visitor will see it and makes each part editable where it
 * stands. The content lives in the form and is reached through useMessagePart; local state holds
 * just what the form can't tell, namely whether the image area shows and which element is active.
 * Adding an element makes it active, and that opens its editor or moves the focus into it. Cards
 * keep their buttons inside the bubble, other messages show them below it.
 */
import { useState } from "react";
import { FieldError } from "@/design-system/field/FieldError";
import { Text } from "@/design-system/text/Text";
import { CampaignLimits } from "@/foundation/validation/campaign-rule-limits";
import { MessageTop, ReplyInput, splitCardButtons } from "../../preview/message-parts";
import parts from "../../preview/message-parts.module.css";
import { MessageLimits } from "../form/editor-messages";
import { AddElementMenu } from "./AddElementMenu";
import { ButtonField } from "./ButtonField";
import { EditableText } from "./EditableText";
import { ImageDropdown } from "./ImageDropdown";
import styles from "./MessageEditor.module.css";
import { Removable } from "./Removable";
import { useMessagePart } from "./use-message-part";

const TEXT_FIELDS = {
  title: { label: "Title", placeholder: "Write a title", maxLength: MessageLimits.TITLE },
  subtitle: { label: "Subtitle", placeholder: "Write a subtitle", maxLength: MessageLimits.SUBTITLE },
};

/** The message as the visitor will see it, edited in place. */
export function MessageEditor({ onUploadingChange }: { onUploadingChange: (isUploading: boolean) => void }) {
  const { type, element, buttons, message, hasAddon, getError, changeElement, setMessage, setAddon } = useMessagePart();
  const isCard = type === "card";
  // Separate from the form's image, because the area already shows before one is picked. The form
  // is consulted on mount only; afterwards the add menu and the delete button change the flag.
  const [hasImage, setHasImage] = useState(isCard && Boolean(element.image));
  /** The element that was just added, or the button whose editor is open. */
  const [active, setActive] = useState<string>();
  // Undefined means that a field was removed, while an empty text is a field still to be filled
  // in. A card with title "" and no subtitle gives ["title"]. Checking for truthiness would make a
  // field vanish as soon as the user clears it.
  const textFields = (isCard ? (["title", "subtitle"] as const) : (["title"] as const)).filter(
    (field) => element[field] !== undefined,
  );
  // One error shows at a time, and that of the whole element goes before that of the button list.
  const error = getError("element") ?? getError("element.buttons");

  function handleAdded(added: string) {
    // The add menu writes no image to the form, so this flag is what makes the area appear. React
    // renders it together with the active element below, and ImageDropdown therefore mounts with
    // its editor open.
    if (added === "image") setHasImage(true);
    setActive(added);
  }

  // Keyed by postback id, so deleting the first button doesn't hand its popover to the second.
  // Closing clears the active element only if it is still this button: when B opens before A
  // reports its closing, the late report from A leaves B open.
  const buttonFields = buttons.map((button, index) => (
    <ButtonField
      key={button.postback_id}
      value={button}
      index={index}
      isActive={active === button.postback_id}
      onActiveChange={(isActive) =>
        setActive((now) => (isActive ? button.postback_id : now === button.postback_id ? undefined : now))
      }
      onDelete={() => changeElement({ buttons: buttons.toSpliced(index, 1) })}
    />
  ));

  // The fields were mapped from the same buttons, so both lists have equal length and order. In a
  // card, code goes above the texts and the others below them; other message types use the unsplit
  // list.
  const { code, others } = splitCardButtons(buttons, buttonFields);

  return (
    <section className={styles.stage} aria-label="Campaign message">
      <Text as="p" size="sm" className={styles.stage__bar}>
        This is what visitors will see. Click any part to edit it.
      </Text>
      <div className={styles.stage__page}>
        <div className={parts.stack}>
          <MessageTop />
          <div className={parts.bubble}>
            {hasImage && (
              <ImageDropdown
                opensEditor={active === "image"}
                onHide={() => setHasImage(false)}
                onUploadingChange={onUploadingChange}
              />
            )}
            {type === "text" && (
              <div className={parts.content}>
                <EditableText
                  label="Message"
                  placeholder="Write a message"
                  maxLength={CampaignLimits.MESSAGE_LENGTH}
                  value={message}
                  onChange={setMessage}
                />
              </div>
            )}
            {isCard && code && <div className={parts["card-buttons"]}>{code}</div>}
            {textFields.length > 0 && (
              <div className={parts.content}>
                {textFields.map((field) => (
                  <Removable
                    key={field}
                    label={`Remove ${field}`}
                    onRemove={() => changeElement({ [field]: undefined })}
                  >
                    <EditableText
                      {...TEXT_FIELDS[field]}
                      contentClassName={isCard ? parts[field] : undefined}
                      autoFocus={active === field}
                      value={element[field] ?? ""}
                      onChange={(text) => changeElement({ [field]: text })}
                    />
                  </Removable>
                ))}
              </div>
            )}
            {isCard && others.length > 0 && <div className={parts["card-buttons"]}>{others}</div>}
          </div>
          {!isCard && buttons.length > 0 && <div className={parts["quick-replies"]}>{buttonFields}</div>}
          {hasAddon && (
            <Removable label="Remove message area" onRemove={() => setAddon(null)}>
              <ReplyInput />
            </Removable>
          )}
          {error && <FieldError>{error}</FieldError>}
          <AddElementMenu hasImage={hasImage} onAdded={handleAdded} />
        </div>
      </div>
    </section>
  );
}

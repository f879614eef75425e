/*
 * Renders the editors for three survey elements: a chat rating, an email opt-in and team routing.
 * Each takes its texts from `props.item.data`, puts its own controls inside the shared
 * `FieldEditor`, and reports an edit through `props.onChange` with only the key that changed. None
 * of them holds the edited values itself, so what they show follows the item that the parent
 * passes back.
 */
import { Input } from "@/design-system/input/Input";
import { Picker } from "@/design-system/picker/Picker";
import { RichTextEditor } from "@/design-system/rich-text/RichTextEditor";
import { EmailLetter } from "@/icons/lib/EmailLetter";
import { ThumbUp } from "@/icons/lib/ThumbUp";
import { UsersGroup } from "@/icons/lib/UsersGroup";
import { useChatTeamOptions } from "@/people/pickers/use-chat-team-options";
import { ListEditor } from "../../form-builder/AnswersEditor";
import { type BuilderTeam, createId, type ElementEditorProps } from "../../form-builder/builder-items";
import { CardNote, FieldEditor } from "../../form-builder/element-editors";
import { requireText } from "../../form-builder/validate-item";
import styles from "../Forms.module.css";

/**
 * The message is checked on each render, whatever `showErrors` says, unlike the rows of
 * `TeamRoutingEditor`. The survey mapper stores it as `comment_label`.
 */
export function ChatRatingEditor(props: ElementEditorProps) {
  const { commentLabel } = props.item.data;
  return (
    <FieldEditor {...props} title="Chat rating" icon={ThumbUp} inputLabelText="Rating question" showLabelToolbar>
      <RichTextEditor
        labelText="Confirmation message"
        multiline
        value={commentLabel}
        error={requireText(commentLabel, "Enter message")}
        onChange={(text) => props.onChange({ commentLabel: text })}
      />
      <CardNote>Leaving a comment is always optional</CardNote>
    </FieldEditor>
  );
}

/**
 * The mapper stores this text as `confirmation_text`. It writes the opt-in itself as unchecked, so
 * there is no control for that here.
 */
export function EmailOptInEditor(props: ElementEditorProps) {
  const { confirmationText } = props.item.data;
  return (
    <FieldEditor {...props} title="Email opt-in" icon={EmailLetter} showLabelToolbar>
      <RichTextEditor
        labelText="Consent message"
        value={confirmationText}
        error={requireText(confirmationText, "Enter message")}
        onChange={(text) => props.onChange({ confirmationText: text })}
      />
    </FieldEditor>
  );
}

/** A new item has no teams yet, so its errors wait for a refused save. */
export function TeamRoutingEditor(props: ElementEditorProps) {
  const { item, onChange, showErrors } = props;
  // Teams are matched by string key: a row with `destination: "3"` selects the option whose `key`
  // is "3", and a row without a destination selects nothing. The mapper turns ids into strings on
  // reading and back into numbers on writing.
  const options = useChatTeamOptions();
  return (
    <FieldEditor
      {...props}
      title="Team routing"
      icon={UsersGroup}
      inputLabelText="Question"
      requiredLocked
      hidesErrors={!showErrors}
    >
      <ListEditor<BuilderTeam>
        items={item.data.teams}
        onChange={(teams) => onChange({ teams })}
        createItem={() => ({ id: createId("team"), name: "" })}
        itemLabel="Option"
        addLabel="Add option"
        renderItem={({ name, destination }, { caption, update, ref }) => {
          // `createItem` adds rows with an empty name, so without this condition a new row would
          // show its error before anyone could type.
          const nameError = showErrors ? requireText(name, "Enter department name") : undefined;
          // Compares with `undefined` because team 0 is a real choice, held as "0".
          const lacksTeam = showErrors && destination === undefined;
          return (
            <div className={styles["team-option"]}>
              <Input
                ref={ref}
                aria-label={`${caption} name`}
                placeholder="Department name"
                value={name}
                error={nameError !== undefined}
                errorMessage={nameError}
                onChange={({ target }) => update({ name: target.value })}
              />
              <Picker
                ariaLabel={`Assign team for ${caption}`}
                placeholder="Assign to team"
                hideClearButton
                options={options}
                selected={options.filter(({ key }) => key === destination)}
                error={lacksTeam}
                errorMessage={lacksTeam ? "Select team" : undefined}
                onSelect={(chosen) => update({ destination: chosen?.[0]?.key })}
              />
            </div>
          );
        }}
      />
    </FieldEditor>
  );
}

/*
 * Renders the profile's header: the image, the name as a heading that turns into an input, and a
 * strip below that shows the status, a hint or an error. The state of the name and its saving live
 * in `useAiAgentIdentityName`; this component adds the focus handling, the ids and the memory of
 * the last error. Opening the editor replaces the heading's button, so the focus has to be handed
 * over in both directions.
 */
import { type ReactNode, useId, useRef } from "react";
import { classNames } from "@/design-system/class-names";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { Edit } from "@/icons/lib/Edit";
import { getAiAgentAvatarUrl } from "@/services/ai-agents/agents/ai-agent-avatar";
import { AcceptChatsStatus } from "../status/AcceptChatsStatus";
import { useOpenerFocus } from "../use-opener-focus";
import { useProfileAgent } from "../use-profile-agent";
import { AiAgentAvatar } from "./AiAgentAvatar";
import styles from "./AiAgentIdentity.module.css";
import { useAiAgentIdentityName } from "./use-ai-agent-identity-name";

/**
 * Kept outside the component so that its identity is stable. React calls a ref callback again when
 * the function changes, and an inline one would grab the focus on every render. It gets null when
 * the input goes.
 */
const focusOnMount = (input: HTMLInputElement | null) => input?.focus();

/** The agent's image and name, which are edited in place, over its status. */
export function AiAgentIdentity() {
  const { agent, canManage } = useProfileAgent();
  const focus = useOpenerFocus<HTMLButtonElement>();
  // Enter and Escape remove the input that has the focus, so they ask for it to return to the name
  // button. A blur asks for nothing, as the user has already gone elsewhere.
  const editor = useAiAgentIdentityName({ onKeyboardEnd: focus.requestFocusReturn });
  const { name, error, isEditing } = editor;
  const id = useId();
  const descriptionIds = { edit: `${id}-edit`, hint: `${id}-hint`, error: `${id}-error` };
  // The message stays readable while it fades out.
  const lastError = useRef(error);
  // Escape on an emptied name makes `error` undefined at once, while its item still fades. The ref
  // then supplies "Enter a name." for the rest of the transition.
  if (error) lastError.current = error;

  // The three feedback items stay mounted and just one is visible: the status while not editing,
  // the hint while editing a valid name, the error otherwise. This relies on `error` being
  // undefined outside an edit.
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for parts of a form.
    <div role="group" aria-label="AI Agent identity" className={styles.identity}>
      <AiAgentAvatar
        agentId={agent.id}
        name={agent.name}
        disabled={!canManage}
        avatarUrl={getAiAgentAvatarUrl(agent.avatar)}
        avatarSize="2xl"
        appearance="cover"
      />
      {isEditing ? (
        <Heading
          as="input"
          size="lg"
          ref={focusOnMount}
          type="text"
          aria-label="AI Agent name"
          placeholder="AI Agent name"
          aria-invalid={Boolean(error)}
          aria-describedby={error ? descriptionIds.error : descriptionIds.hint}
          className={classNames(styles.name, styles.input)}
          value={name}
          onChange={({ target }) => editor.handleNameChange(target.value)}
          onKeyDown={editor.handleKeyDown}
          onBlur={editor.finishEditing}
        />
      ) : (
        <Heading as="h2" size="lg" className={styles.heading}>
          <button
            ref={focus.openerRef}
            type="button"
            aria-describedby={descriptionIds.edit}
            disabled={!canManage}
            className={classNames(styles.name, styles.button)}
            onClick={editor.startEditing}
          >
            {name}
            {canManage && <Icon source={Edit} size="small" className={styles.edit} />}
          </button>
          <span hidden id={descriptionIds.edit}>
            Edit AI Agent name
          </span>
        </Heading>
      )}
      <div className={styles.feedback}>
        <FeedbackItem isVisible={!isEditing}>
          <AcceptChatsStatus compact />
        </FeedbackItem>
        <FeedbackItem isVisible={isEditing && !error}>
          <Text id={descriptionIds.hint} size="sm" className={styles.hint}>
            Press enter or click outside to save changes
          </Text>
        </FeedbackItem>
        <FeedbackItem isVisible={Boolean(error)}>
          <Text id={descriptionIds.error} size="sm" className={styles.error}>
            {error ?? lastError.current}
          </Text>
        </FeedbackItem>
      </div>
    </div>
  );
}

/**
 * A hidden item remains in the document for the sake of its transition. `inert` keeps it from
 * focus, clicks and screen readers, so the status switch can't be reached while the name is
 * edited.
 */
const FeedbackItem = ({ isVisible, children }: { isVisible: boolean; children: ReactNode }) => (
  <div inert={!isVisible} className={classNames(styles.feedback__item, isVisible && styles["feedback__item--visible"])}>
    {children}
  </div>
);

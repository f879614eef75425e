/*
 * Draws the agent's image and name as one field that opens into an input. While it is closed, the
 * covering button of `ProfileField` and the small edit button both start the edit; the image keeps
 * its own menu in either state. The text, its validation and the save come from
 * `useAiAgentNameField`.
 */
import { Input } from "@/design-system/input/Input";
import { Text } from "@/design-system/text/Text";
import { getAiAgentAvatarUrl } from "@/services/ai-agents/agents/ai-agent-avatar";
import { EditButton } from "../EditButton";
import { ProfileField } from "../ProfileField";
import fieldStyles from "../ProfileField.module.css";
import { useOpenerFocus } from "../use-opener-focus";
import { useProfileAgent } from "../use-profile-agent";
import { AiAgentAvatar } from "./AiAgentAvatar";
import { useAiAgentNameField } from "./use-ai-agent-name-field";

/**
 * Stable across renders, so the input takes the focus once as it appears, and not again with each
 * typed character.
 */
const focusOnMount = (input: HTMLInputElement | null) => input?.focus();

/** The agent's image and name as a field of the profile. */
export function AiAgentNameField() {
  const { agent, canManage } = useProfileAgent();
  const focus = useOpenerFocus<HTMLButtonElement>();
  // The opener is the covering button, which is absent during an edit. The hook asks for the focus
  // to return only when Enter has closed the field, not after a blur.
  const editor = useAiAgentNameField({ onKeyboardEnd: focus.requestFocusReturn });
  const { name, error, isEditing, startEditing } = editor;
  // The image gets `agent.name` and not the hook's `name`, so its initials don't follow the
  // typing.
  return (
    <ProfileField
      label="AI Agent name container"
      disabled={!canManage}
      isEditing={isEditing}
      onEdit={startEditing}
      buttonRef={focus.openerRef}
    >
      <AiAgentAvatar
        agentId={agent.id}
        name={agent.name}
        disabled={!canManage}
        avatarUrl={getAiAgentAvatarUrl(agent.avatar)}
        avatarSize="lg"
      />
      {isEditing ? (
        <div className={fieldStyles.texts}>
          <Input
            ref={focusOnMount}
            aria-label="AI Agent name"
            error={Boolean(error)}
            errorMessage={error ?? undefined}
            value={name}
            onChange={({ target }) => editor.handleNameChange(target.value)}
            onKeyDown={editor.handleKeyDown}
            onBlur={editor.handleNameBlur}
          />
        </div>
      ) : (
        <>
          <span className={fieldStyles.texts}>
            <Text size="sm" className={fieldStyles.caption}>
              Name
            </Text>
            <Text bold>{name}</Text>
          </span>
          <EditButton label="Edit name" disabled={!canManage} onClick={startEditing} />
        </>
      )}
    </ProfileField>
  );
}

import { useSkillBuilderStore } from "../conversation/skill-builder-store";
import { AiStatus } from "../messages/AiStatus";
import { AssistantMessage, AssistantText } from "../messages/AssistantText";

/** What has arrived of the builder's message, or what the builder is doing until then. */
export function StreamingMessage() {
  const text = useSkillBuilderStore(({ streamingMessage }) => streamingMessage?.text);
  const isFirst = useSkillBuilderStore(({ chatHistory }) => chatHistory.at(-1)?.owner !== "assistant");
  if (!text) return <AiStatus />;
  return (
    // Screen readers get the finished message only.
    <div aria-busy aria-live="off">
      <AssistantMessage showAvatar={isFirst}>
        <AssistantText text={text} />
      </AssistantMessage>
    </div>
  );
}

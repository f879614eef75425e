import { SystemMessage } from "@/conversation/SystemMessage";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { TooltipInfo } from "@/design-system/tooltip/TooltipInfo";
import type { SystemEvent } from "@/services/agent-chat/chat.types";
import { getLineTimes } from "../event-renderer";
import { getCustomSkillEventProps, getCustomSkillFailureReason } from "./custom-skill-string";

/** What an AI agent's skill has done in the chat. A failed skill's name explains the failure. */
export function AiAgentSkillEvent({ event }: { event: SystemEvent }) {
  const reason = getCustomSkillFailureReason(event);
  const renderFailedName = (name: string) => (
    <Tooltip
      portal
      placement="top"
      triggerAs="span"
      triggerRenderer={
        <Text size="xs" semiBold underline tabIndex={0}>
          {name}
        </Text>
      }
    >
      <TooltipInfo title="Skill failed." text={reason} />
    </Tooltip>
  );
  const line = getCustomSkillEventProps(event, reason ? { renderSkillName: renderFailedName } : {});
  if (!line) return null;
  return (
    <SystemMessage kind={line.kind} icon={line.iconSource} {...getLineTimes(event)}>
      {line.title}
    </SystemMessage>
  );
}

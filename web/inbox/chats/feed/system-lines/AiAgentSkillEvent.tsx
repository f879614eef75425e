/*
 * Draws the feed line for a skill run, with the skill's name as its interactive part. The title,
 * the failure reason and the path come from helpers that read the same event, and this component
 * supplies the callback that renders the name inside the title. Depending on whether there is a
 * path and a reason, the name is plain text, a link, a tooltip trigger or a link with a tooltip.
 */
import { useLocation } from "react-router";
import { SystemMessage } from "@/conversation/SystemMessage";
import { RouteLink } from "@/design-system/link/RouteLink";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { TooltipInfo } from "@/design-system/tooltip/TooltipInfo";
import { withSkillOrigin } from "@/foundation/paths/skill-origin";
import type { SystemEvent } from "@/services/agent-chat/chat.types";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { getLineTimes } from "../event-renderer";
import {
  getCustomSkillEventProps,
  getCustomSkillFailureReason,
  getCustomSkillPlaybookPath,
} from "./custom-skill-string";

/** What an AI agent's skill has done in the chat. Its name leads to the skill, and explains a failure. */
export function AiAgentSkillEvent({ event }: { event: SystemEvent }) {
  const { pathname, search, hash } = useLocation();
  const canManage = useCanManageAiAgents();
  const reason = getCustomSkillFailureReason(event);
  const skillPath = getCustomSkillPlaybookPath(event);
  // A null `skillPath` stays null, which drops both links below.
  const path = skillPath && withSkillOrigin(skillPath, pathname + search + hash);

  function renderSkillName(name: string) {
    // A failed skill's name without a link gets a tab stop of its own, so that the keyboard can
    // reach the tooltip.
    const label = (
      <Text size="xs" semiBold underline={reason !== null} tabIndex={reason && !path ? 0 : undefined}>
        {name}
      </Text>
    );
    const link = path ? <RouteLink to={path}>{label}</RouteLink> : label;
    if (!reason) return link;
    return (
      <Tooltip portal placement="top" triggerAs="span" triggerRenderer={link}>
        <TooltipInfo title="Skill failed." text={reason} />
        {path && <RouteLink to={path}>{canManage ? "Edit skill" : "View skill"}</RouteLink>}
      </Tooltip>
    );
  }

  const line = getCustomSkillEventProps(event, { renderSkillName });
  if (!line) return null;
  return (
    <SystemMessage kind={line.kind} icon={line.iconSource} {...getLineTimes(event)}>
      {line.title}
    </SystemMessage>
  );
}

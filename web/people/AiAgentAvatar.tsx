import { Avatar, type AvatarSize } from "@/design-system/avatar/Avatar";
import { AiAgentFilled } from "@/icons/lib/AiAgentFilled";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";

interface AiAgentAvatarProps {
  agent: Pick<AiAgent, "name" | "avatar" | "enabled">;
  size?: AvatarSize;
}

/** An AI agent's image, or the default one, with a dot that shows whether it is turned on. */
export function AiAgentAvatar({ agent: { name, avatar, enabled }, size }: AiAgentAvatarProps) {
  const shared = { size, alt: name, status: enabled ? "available" : "unavailable" };
  return avatar ? (
    <Avatar type="image" src={avatar} {...shared} />
  ) : (
    <Avatar type="icon" icon={AiAgentFilled} {...shared} />
  );
}

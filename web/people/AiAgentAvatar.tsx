import { Avatar, type AvatarSize } from "@/design-system/avatar/Avatar";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";

interface AiAgentAvatarProps {
  agent: Pick<AiAgent, "name" | "avatar" | "enabled">;
  size?: AvatarSize;
}

/** An AI agent's image or initial, with a dot that shows whether it is turned on. */
export function AiAgentAvatar({ agent: { name, avatar, enabled }, size }: AiAgentAvatarProps) {
  const status = enabled ? "available" : "unavailable";
  return (
    <Avatar
      type={avatar ? "image" : "text"}
      src={avatar ?? undefined}
      text={name}
      alt={name}
      size={size}
      status={status}
    />
  );
}

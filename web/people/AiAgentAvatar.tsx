/*
 * Maps an AI agent to the props of an `Avatar` and renders it. The mapping is exported separately,
 * for places that need the props without this component.
 */
import { Avatar, type AvatarProps, type AvatarSize } from "@/design-system/avatar/Avatar";
import { getAiAgentAvatarUrl } from "@/services/ai-agents/agents/ai-agent-avatar";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";

interface AiAgentAvatarProps {
  agent: Pick<AiAgent, "name" | "avatar" | "enabled">;
  size?: AvatarSize;
}

/**
 * The name is both the fallback text and the alternative text, and `enabled` alone decides the
 * status.
 */
export function getAiAgentAvatarProps({ name, avatar, enabled }: AiAgentAvatarProps["agent"]): AvatarProps {
  const status = enabled ? "available" : "unavailable";
  return { type: "image", src: getAiAgentAvatarUrl(avatar), text: name, alt: name, status };
}

/** An AI agent's image, with a dot that shows whether it is turned on. */
export function AiAgentAvatar({ agent, size }: AiAgentAvatarProps) {
  return <Avatar {...getAiAgentAvatarProps(agent)} size={size} />;
}

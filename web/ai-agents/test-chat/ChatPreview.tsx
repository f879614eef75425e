/*
 * Shows the test chat of the agent that the route names, with a reset button over it. The provider
 * hands the cached agent to the conversation, and the preview watches the same agent to start the
 * chat over when its way of speaking changes. The conversation must be provided above the preview.
 */
import { isEqual } from "es-toolkit";
import { type ReactNode, useEffect, useRef } from "react";
import { useParams } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Refresh } from "@/icons/lib/Refresh";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { getAiAgentAvatarUrl } from "@/services/ai-agents/agents/ai-agent-avatar";
import type { WidgetPreviewProps } from "@/widget/preview/WidgetPreview";
import { AiAgentChatWidget } from "./AiAgentChatWidget";
import { AiAgentChatWidgetProvider, useAiAgentChatWidget } from "./AiAgentChatWidgetProvider";
import styles from "./ChatPreview.module.css";
import { ChatPreviewSkeleton } from "./ChatPreviewSkeleton";

/**
 * Kept outside the component so that it stays the same object across renders.
 */
const FULL_SIZE = { width: "100%", height: "100%" };

function useRouteAgent() {
  const { agentId = "" } = useParams();
  return aiAgentQuery.useSuspenseQuery(agentId).data;
}

/** A new voice or language starts the test chat over, so that it is heard from the first message. */
function useResetOnVoiceChange(resetChat: () => void): void {
  const { id, tone_of_voice, language_codes, answer_length } = useRouteAgent();
  const voice = { id, tone_of_voice, language_codes, answer_length };
  const last = useRef(voice);
  // Runs after each render, since `voice` is always a new object and is compared by content. A new
  // tone resets the chat; a new name doesn't, as it isn't among these fields.
  useEffect(() => {
    if (isEqual(voice, last.current)) return;
    const isSameAgent = voice.id === last.current.id;
    // Stored before the reset, so that the render which the reset causes finds no difference. For
    // another agent the comparison just moves on, because that agent's chat is a different one and
    // must not be cleared.
    last.current = voice;
    if (isSameAgent) resetChat();
  });
}

/** The test chat of an agent's page. Needs a provider around it. */
export function ChatPreview(props: Pick<WidgetPreviewProps, "frameVariant" | "textInputMaxLength">) {
  const { isBusy, resetChat } = useAiAgentChatWidget();
  useResetOnVoiceChange(resetChat);
  return (
    <div className={styles.preview}>
      <AiAgentChatWidget {...props} size={FULL_SIZE} fallback={<ChatPreviewSkeleton />} />
      <div className={styles.reset}>
        <Button
          kind="float"
          size="sm"
          icon={Refresh}
          aria-label="Reset chat"
          tooltipContent="Reset chat"
          disabled={isBusy}
          onClick={resetChat}
        />
      </div>
    </div>
  );
}

/**
 * Suspends until the agent is loaded. Without a `conversationContext`, the chat is kept under the
 * agent's id alone.
 */
export function ChatPreviewProvider({ children }: { children: ReactNode }) {
  const { id, name, avatar } = useRouteAgent();
  return (
    <AiAgentChatWidgetProvider
      agentId={id}
      agentName={name}
      agentAvatar={getAiAgentAvatarUrl(avatar)}
      appSection="ai-agents-settings"
    >
      {children}
    </AiAgentChatWidgetProvider>
  );
}

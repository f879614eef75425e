/*
 * Sets up a widget preview and one test conversation under a shared key, and offers that
 * conversation through context to the widget and to controls beside it. The inner component copies
 * theme, agent name, avatar and texts into the preview by effects, so later changes to them reach
 * a chat that is already open without restarting it.
 */
import { createContext, type ReactNode, use, useEffect } from "react";
import { useEffectiveTheme } from "@/foundation/theme/use-effective-theme";
import type { WidgetTexts } from "@/widget/preview/preview.types";
import { useWidgetPreviewControls } from "@/widget/preview/use-widget-preview-controls";
import { WidgetPreviewProvider } from "@/widget/preview/WidgetPreviewContext";
import { type ConversationCallbacks, type TestConversation, useTestConversation } from "./use-test-conversation";

interface AiAgentChatWidgetProviderProps extends ConversationCallbacks {
  agentId: string;
  /** Gives a screen a conversation of its own with the agent. */
  conversationContext?: string;
  agentName?: string;
  agentAvatar?: string;
  welcomeMessage?: string;
  /** The screen, for the agent's statistics. */
  appSection: string;
  localizationOverrides?: Partial<WidgetTexts>;
  children: ReactNode;
}

const ChatWidgetContext = createContext<TestConversation | null>(null);

/**
 * Gives null outside a provider, where `useAiAgentChatWidget` throws.
 */
export const useChatWidgetContext = () => use(ChatWidgetContext);

export function useAiAgentChatWidget(): TestConversation {
  const context = useChatWidgetContext();
  if (!context) throw new Error("useAiAgentChatWidget must be used within AiAgentChatWidgetProvider");
  return context;
}

/** Holds one test conversation with an AI agent, for `AiAgentChatWidget` and for controls beside it. */
export function AiAgentChatWidgetProvider(props: AiAgentChatWidgetProviderProps) {
  const { agentId, conversationContext } = props;
  // Agent "a1" with context "upsell" gives "a1:upsell", without one just "a1". A new key remounts
  // the preview and the conversation together, and the chat's history and id are stored under it
  // too.
  const key = conversationContext ? `${agentId}:${conversationContext}` : agentId;
  return (
    <WidgetPreviewProvider key={key}>
      <Conversation {...props} conversationKey={key} />
    </WidgetPreviewProvider>
  );
}

/**
 * A component of its own, so that its hooks run below `WidgetPreviewProvider`.
 */
function Conversation({
  agentName = "AI Agent",
  agentAvatar = "",
  localizationOverrides,
  children,
  ...conversation
}: AiAgentChatWidgetProviderProps & { conversationKey: string }) {
  const controls = useWidgetPreviewControls();
  const theme = useEffectiveTheme();
  useEffect(() => void controls.changeThemeVariant(theme), [controls, theme]);
  useEffect(() => controls.changeAgentName(agentName), [controls, agentName]);
  useEffect(() => controls.changeAgentAvatar(agentAvatar), [controls, agentAvatar]);
  // Overrides are compared by identity: an object built anew on each render would be applied on
  // each render.
  useEffect(() => {
    if (localizationOverrides) controls.updateLocalization(localizationOverrides);
  }, [controls, localizationOverrides]);
  return <ChatWidgetContext value={useTestConversation(conversation)}>{children}</ChatWidgetContext>;
}

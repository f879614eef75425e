/*
 * Runs the hooks that look after the sample chat while the user may chat, the agent hasn't closed
 * it and no ghost login alert is due. Hooks can't be called conditionally, so they sit in an inner
 * component that draws nothing, and mounting it switches them on.
 */
import { useOwnSampleChat } from "@/services/agent-chat/chats/use-own-sample-chat";
import { authService } from "@/services/auth/auth.instance";
import { useSuspenseOnboardingProgress } from "@/services/onboarding/progress.get";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { useSampleChatCreator } from "./use-sample-chat-creator";
import { useSampleChatTypingKeepAlive } from "./use-sample-chat-typing-keep-alive";

/**
 * isLoading goes along with the id, because an undefined id may mean either no chat or one not
 * loaded yet.
 */
function Keeper() {
  const { sampleChat, isLoading } = useOwnSampleChat();
  const id = sampleChat?.id;
  useSampleChatCreator({ sampleChatId: id, isLoading });
  useSampleChatTypingKeepAlive(id);
  return null;
}

/** Looks after the example chat of a new workspace, until the agent closes it. Never on a customer's behalf. */
export function SampleChatKeeper() {
  const canChat = usePermission(Permission.MessagingModuleAccess);
  const isClosed = useSuspenseOnboardingProgress().data.sample_chat?.closed_by_agent;
  return canChat && !isClosed && !authService().getCapabilities().shouldShowGhostLoginAlert && <Keeper />;
}

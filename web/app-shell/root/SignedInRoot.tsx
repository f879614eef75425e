/*
 * Puts together what stays mounted around the signed-in pages. The desktop bridge is outermost, as
 * its provider makes `useEventBus` available to everything inside. The page sits in its frame,
 * with the components for pushes, notices, address cleanup, onboarding and support beside it. The
 * three parts loaded lazily here are also wrapped in `Deferred`, which keeps them behind the first
 * screen.
 */
import type { ReactNode } from "react";
import { getConfig } from "@/foundation/config/config.instance";
import { onboardingPaths } from "@/foundation/paths/onboarding-paths";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { DocumentTitleUnreadBadge } from "@/inbox/navigation/DocumentTitleUnreadBadge";
import { useInboxNavigationBadges } from "@/inbox/navigation/use-inbox-navigation-badges";
import { Deferred } from "@/routing/first-screen/Deferred";
import { useIsAtOrBelow } from "@/routing/use-is-at-or-below";
import { PERMISSION_RULES } from "@/services/permissions/permission-rules";
import { usePermissionInput } from "@/services/permissions/use-permission";
import { RootAppFrame } from "../frame/RootAppFrame";
import { DesktopBridgeSync } from "./DesktopBridgeSync";
import { OnboardingModalsPortal } from "./OnboardingModalsPortal";
import { UrlParamCleanup } from "./UrlParamCleanup";

/** Handles every push, which is much code, and nothing on the first screen waits for it. */
const Connections = lazyWhenOnline(async () => (await import("./Connections")).Connections);
const SampleChatKeeper = lazyWhenOnline(
  async () => (await import("@/onboarding/sample-chat/SampleChatKeeper")).SampleChatKeeper,
);
const SupportChat = lazyWhenOnline(async () => (await import("@/services/support-chat/SupportChat")).SupportChat);

/**
 * A component of its own, since a hook can't be called conditionally: the badges are computed only
 * once `InboxNotices` has rendered it.
 */
function ChatNotices() {
  useInboxNavigationBadges();
  return <DocumentTitleUnreadBadge />;
}

function InboxNotices() {
  // Nothing is shown while the input is missing, so no chat request goes out before the permission
  // is known.
  const { input } = usePermissionInput().state;
  // The chat service refuses every request of a teammate without chats.
  return input && PERMISSION_RULES.MessagingModuleAccess(input) && <ChatNotices />;
}

/** Holds everything that lives for the signed-in session: sockets, event handlers and the frame. */
export function SignedInRoot({ children }: { children: ReactNode }) {
  // Keeps the support chat away during setup, even where the configuration has one; it appears
  // once the user leaves those paths.
  const isSettingUp = useIsAtOrBelow(onboardingPaths.setup);
  return (
    <DesktopBridgeSync>
      <Deferred>
        <Connections />
      </Deferred>
      <RootAppFrame>{children}</RootAppFrame>
      <InboxNotices />
      <UrlParamCleanup />
      <OnboardingModalsPortal />
      <Deferred>
        <SampleChatKeeper />
      </Deferred>
      {getConfig().supportChat && !isSettingUp && (
        <Deferred>
          <SupportChat />
        </Deferred>
      )}
    </DesktopBridgeSync>
  );
}

/*
 * Shows a disabled button until the menu's own chunk can be rendered. Both boundaries get the same
 * placeholder, so nothing shifts between waiting for the first screen and waiting for the content
 * inside.
 */
import { Button } from "@/design-system/button/Button";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { AfterFirstScreen } from "@/routing/first-screen/AfterFirstScreen";
import type { ActiveChatMenuProps } from "./ActiveChatMenu";

const ActiveChatMenu = lazyWhenOnline(async () => (await import("./ActiveChatMenu")).ActiveChatMenu);

/** Keeps the menu's code and requests off the first screen. A disabled button holds its place until then. */
export function LazyChatMenu(props: ActiveChatMenuProps) {
  const size = props.placement === "ChatList" ? "xs-tall-icon" : "sm";
  const placeholder = <Button kind="plain" size={size} icon={MoreHoriz} aria-label="Chat actions" disabled />;
  // The key remounts the menu when the chat changes, so no state carries over from one chat to
  // another.
  return (
    <AfterFirstScreen fallback={placeholder}>
      <ContentBoundary fallback={placeholder}>
        <ActiveChatMenu key={props.chatId} {...props} />
      </ContentBoundary>
    </AfterFirstScreen>
  );
}

/*
 * Lays out the header that floats over the messages: buttons at both sides and the island between
 * them. The variant flag moves the chat menu from the start to the end and changes the buttons
 * next to it. `ButtonGroup` is exported because the modern header groups its buttons with it too.
 */
import { useTheme } from "@emotion/react";
import styled from "@emotion/styled";
import { kitElement } from "../../elements/kit-element";
import { MinimizeButton } from "../../launcher/MinimizeButton";
import { isZideVazWidgetAllowed } from "../../store/conditions";
import { useApplicationState, useWidgetSelector } from "../../store/store-context";
import { HeaderIsland } from "../island/HeaderIsland";
import { ISLAND } from "../island/island-dimensions";
import { ChatMenu } from "./ChatMenu";
import { CloseChatButton } from "./CloseChatButton";
import { BackButton, WidgetSizeToggle } from "./header-buttons";
import type { HeaderProps } from "./header-data";

/**
 * The row is 8 pixels lower than `ISLAND.topBarHeight` because the top padding adds those 8 again.
 * The equal outer columns centre the island.
 */
const Bar = kitElement("div", { displayName: "TitleBar", section: true })({
  position: "relative",
  zIndex: 4,
  display: "grid",
  gridTemplateColumns: "minmax(max-content, 1fr) minmax(0, auto) minmax(max-content, 1fr)",
  gridTemplateRows: ISLAND.topBarHeight - 8,
  alignItems: "start",
  gap: 8,
  flex: "none",
  padding: "8px 12px 0",
  // The messages that slide under the bar can still be pressed.
  pointerEvents: "none",
  "& > *": { pointerEvents: "auto" },
});

/** Above the island, so that an open menu covers it. */
export const ButtonGroup = styled.div({ position: "relative", zIndex: 1, display: "flex", gap: 6 });

/**
 * The margin lowers the buttons within the row, while the island starts at the row's top edge.
 */
const Side = styled(ButtonGroup)({ marginTop: 6 });

export function TopBar({ chatId, showMinimizedButton, onMinimize }: HeaderProps) {
  const { colors } = useTheme();
  // With this variant the minimize button wears the close icon, so the separate button for closing
  // the chat is left out and `ChatMenu` offers that action instead. The end group names its
  // column, which holds it at the right place even if the island renders nothing.
  const isRuxoApp = useWidgetSelector(isZideVazWidgetAllowed);
  const showMeatballsMenu = !useApplicationState("hideMeatballsMenu");
  return (
    <Bar>
      <Side style={{ justifySelf: "start" }}>
        <BackButton withBackground />
        {showMeatballsMenu && !isRuxoApp && <ChatMenu chatId={chatId} align="start" withBackground />}
        <WidgetSizeToggle withBackground />
      </Side>
      <HeaderIsland chatId={chatId} />
      <Side style={{ gridColumn: 3, justifySelf: "end" }}>
        {showMeatballsMenu && isRuxoApp && <ChatMenu chatId={chatId} align="end" withBackground />}
        {showMinimizedButton && (
          <MinimizeButton
            onPress={onMinimize}
            iconVariant={isRuxoApp ? "close" : "minimize"}
            iconColor={colors.adjustedChatBackgroundTextColor}
            withBackground
          />
        )}
        {!isRuxoApp && <CloseChatButton chatId={chatId} withBackground />}
      </Side>
    </Bar>
  );
}

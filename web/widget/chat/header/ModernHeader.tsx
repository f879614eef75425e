/*
 * Composes the chat header from a title bar, an optional information text, an agent bar that folds
 * away, and the rating prompt. `selectHeaderData` supplies the data that the other kind of header
 * shares, and the selector here adds what this layout needs. Whether the agent bar is unfolded
 * comes from the chat scroll context, not from state kept here. Both places where the customer can
 * rate report to the same state, which opens the comment dialog.
 */
import styled from "@emotion/styled";
import { useState } from "react";
import { Avatar } from "../../elements/Avatar";
import { useSubscription } from "../../elements/behavior/observable";
import { useChatScrollContext } from "../../elements/chat-scroll-context";
import { kitElement } from "../../elements/kit-element";
import { Column, Text } from "../../elements/layout";
import { MinimizeButton } from "../../launcher/MinimizeButton";
import { isReconnecting } from "../../store/conditions";
import { getUploads } from "../../store/drafts";
import type { Rate, WidgetUser } from "../../store/records.types";
import { useLocalize, useWidgetSelector } from "../../store/store-context";
import { shouldShowOfflineInfoEmptyState } from "../chat-status";
import { RatingButtons, type RatingButtonsProps, RatingCommentModal } from "../rating/RatingButtons";
import { RatingPrompt } from "../rating/RatingPrompt";
import { ChatMenu } from "./ChatMenu";
import { CloseChatButton } from "./CloseChatButton";
import { ExpandableInfoText } from "./ExpandableInfoText";
import { BackButton, WidgetSizeToggle } from "./header-buttons";
import { DEFAULT_LOGO, type HeaderProps, selectHeaderData } from "./header-data";
import { ButtonGroup } from "./TopBar";
import { useReportOverhang } from "./use-report-overhang";

/**
 * The `zIndex` gives the header its own stacking context. `Fold` can therefore sit at -1, behind
 * the title bar, and still lie above the messages below.
 */
const Header = styled.div(({ theme }) => ({
  position: "relative",
  zIndex: 4,
  flex: "none",
  boxShadow: theme.boxShadow.md,
}));

/**
 * The two outer columns share the free space equally, which centres the title between them. They
 * don't shrink below their buttons, so a long title is the part that gives way.
 */
const TitleBar = kitElement("div", { displayName: "TitleBar", section: true })({
  position: "relative",
  display: "grid",
  gridTemplateColumns: "minmax(max-content, 1fr) minmax(0, auto) minmax(max-content, 1fr)",
  alignItems: "center",
  gap: 8,
  height: 52,
  paddingInline: 10,
});

/**
 * Used for the information text as well as for the agent. A lone child is stretched over the full
 * width, which the information text relies on.
 */
const Bar = kitElement("div", { displayName: "AgentBar", section: true })(({ theme }) => ({
  display: "flex",
  alignItems: "center",
  gap: 12,
  padding: "10px 16px",
  boxShadow: `inset 0 1px ${theme.colors.decorativeOppositeAgentBarColor}`,
  "& > :only-child": { flex: 1 },
  h1: { ...theme.typography.basicContrast, margin: 0 },
}));

const Name = kitElement("h1", { displayName: "AgentName" })();

/** The agent bar hangs over the list, so that the list keeps its height when the bar folds away. */
const Fold = styled.div<{ isOpen: boolean }>(({ theme, isOpen }) => ({
  position: "absolute",
  zIndex: -1,
  inset: "100% 0 auto",
  boxShadow: theme.boxShadow.md,
  transition: `translate 250ms ${theme.easings.smooth}, opacity 250ms`,
  ...(!isOpen && { translate: "0 -100%", opacity: 0 }),
}));

/**
 * `onRate` is passed straight on to the rating buttons; the bar itself keeps no rating.
 */
interface AgentBarProps extends Pick<RatingButtonsProps, "onRate"> {
  agent: WidgetUser;
  showAvatar: boolean;
  logoPath?: string;
  isRatingEnabled: boolean;
}

/**
 * Shows the agent with the optional parts around the name. The organization's logo is left out
 * when it is `DEFAULT_LOGO`, since that value is a marker and not an image address. The ref hands
 * the bar's element to `useReportOverhang`, as the bar hangs out of the header's own box.
 */
function AgentBar({ agent, showAvatar, logoPath, isRatingEnabled, onRate }: AgentBarProps) {
  const localize = useLocalize();
  return (
    <Bar ref={useReportOverhang(0)}>
      {showAvatar && (
        <Avatar
          size={40}
          availability="online"
          imgUrl={agent.avatar}
          imgAlt={localize("current_agent_avatar")}
          text={agent.name}
        />
      )}
      <Column flexFill>
        <Name ellipsis>{agent.name}</Name>
        {agent.properties.jobTitle && (
          <Text ellipsis data-testid="agent-title" style={{ fontSize: 12 }}>
            {agent.properties.jobTitle}
          </Text>
        )}
      </Column>
      {isRatingEnabled && <RatingButtons source="agent_bar" onRate={onRate} />}
      {logoPath && logoPath !== DEFAULT_LOGO && (
        <img
          src={logoPath}
          alt=""
          draggable={false}
          data-testid="organization-logo"
          style={{ maxWidth: 80, maxHeight: 36 }}
        />
      )}
    </Bar>
  );
}

/** The header of the "modern" theme. */
export function ModernHeader({ chatId, showMinimizedButton, onMinimize }: HeaderProps) {
  const localize = useLocalize();
  // The rate whose comment dialog is open, or null for none. `AgentBar` and `RatingPrompt` both
  // set it, and closing the dialog resets it.
  const [commentedRate, setCommentedRate] = useState<Rate | null>(null);
  // Folding only moves the agent bar up behind the title bar and fades it, so the element stays
  // mounted. That is why `Fold` is also made `inert` then: its rating buttons must not take focus
  // or clicks while out of sight. Meanwhile the title bar shows the agent's name, unless the
  // widget is reconnecting, and falls back to the welcome title when there is no name.
  const isExpanded = useSubscription(useChatScrollContext().isAgentBarExpandedSource);
  // `agent` and the two texts are taken out by name and the rest stays in `header`.
  // `hasNoVisibleUserEvents` is true until the chat holds an event of the customer's own, and it
  // keeps the information text unfolded up to then. A shown drop area or a running upload
  // collapses that text instead.
  const { agent, queueInformation, offlineInformation, ...header } = useWidgetSelector((store) => ({
    ...selectHeaderData(store, chatId),
    showMeatballsMenu: !store.getApplicationState("hideMeatballsMenu"),
    isDropAreaVisible: store.getApplicationState("dropAreaVisible"),
    hasNoVisibleUserEvents: !store.getEvents(chatId).some(({ own }) => own),
    isUploadingFiles: getUploads(store, chatId).length > 0,
    isLoadingHistory: store.getChat(chatId)?.properties.loadingHistory,
    isEmptyState: shouldShowOfflineInfoEmptyState(store, chatId),
    reconnecting: isReconnecting(store),
  }));
  // The texts are empty strings when they don't apply, so `||` is needed where `??` would stop at
  // the empty queue text. The queue text wins over the offline one, which is also dropped in the
  // empty state. A text here means that `selectHeaderData` returned no agent, so the information
  // and the agent bar don't appear together. It also serves as the key below, so a changed text is
  // measured afresh.
  const information = queueInformation || (header.isEmptyState ? "" : offlineInformation);

  return (
    <Header>
      <TitleBar>
        <ButtonGroup>
          <BackButton />
          {header.showMeatballsMenu && <ChatMenu chatId={chatId} align="start" />}
          <WidgetSizeToggle />
        </ButtonGroup>
        <Text ellipsis style={{ fontWeight: 600 }}>
          {header.reconnecting ? localize("reconnecting") : (!isExpanded && agent?.name) || localize("welcome_title")}
        </Text>
        <ButtonGroup style={{ justifySelf: "end" }}>
          {showMinimizedButton && <MinimizeButton onPress={onMinimize} />}
          <CloseChatButton chatId={chatId} />
        </ButtonGroup>
      </TitleBar>
      {information && (
        <Bar>
          <ExpandableInfoText
            key={information}
            text={information}
            isLoadingHistory={header.isLoadingHistory}
            forceExpanded={header.hasNoVisibleUserEvents}
            forceCollapsed={header.isDropAreaVisible || header.isUploadingFiles}
            isUploadDrawerVisible={header.isUploadingFiles}
          />
        </Bar>
      )}
      {agent && (
        <Fold isOpen={isExpanded} inert={!isExpanded}>
          <AgentBar
            agent={agent}
            showAvatar={header.showAvatar}
            logoPath={header.logoPath}
            isRatingEnabled={header.isRatingEnabled}
            onRate={setCommentedRate}
          />
        </Fold>
      )}
      <RatingPrompt chatId={chatId} onRate={setCommentedRate} />
      {commentedRate && <RatingCommentModal selectedRate={commentedRate} onClose={() => setCommentedRate(null)} />}
    </Header>
  );
}

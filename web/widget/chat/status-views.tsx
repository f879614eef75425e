/*
 * Provides the views that stand in for the messages when there are none to show: an error with a
 * refresh button, a notice for offline hours, and a placeholder while the chat loads. They hold no
 * state of their own and read their texts and the minimize button's condition from the store. The
 * error and loading views share a header row, so the minimize button stays within reach in both.
 */
import { keyframes } from "@emotion/react";
import styled from "@emotion/styled";
import { WidgetActionButton } from "../elements/buttons";
import { AlertIcon, ClockIcon } from "../elements/icons/widget-icons";
import { Column, Row } from "../elements/layout";
import { MinimizeButton } from "../launcher/MinimizeButton";
import { shouldShowMinimizeButton } from "../store/conditions";
import { useLocalize, useWidgetSelector, useWidgetStore } from "../store/store-context";
import { TextLink } from "../text/links";
import { MarkdownTemplate } from "../text/MarkdownTemplate";
import { offlineInformationText } from "./chat-status";

/**
 * With `content-box` the padding adds to the icon: 28 + 2 * 16 gives a disc 60px wide. The 60px at
 * the bottom equal the header row's height, which balances the error view around its middle.
 * `pre-line` keeps the line breaks of translated texts.
 */
const Centered = styled(Column)(({ theme }) => ({
  flex: 1,
  alignItems: "center",
  justifyContent: "center",
  gap: 12,
  padding: "0 32px 60px",
  color: theme.colors.adjustedChatBackgroundTextColor,
  textAlign: "center",
  "& > svg": {
    boxSizing: "content-box",
    padding: 16,
    borderRadius: "50%",
    background: theme.colors.adjustedChatBackground,
  },
  h2: { ...theme.typography.heading, margin: 0 },
  p: { margin: 0, whiteSpace: "pre-line" },
  button: { width: "auto", marginTop: 8 },
}));

/**
 * Keeps its 60px even when the minimize button is hidden, so the content below doesn't shift.
 */
const HeaderRow = styled(Row)({ alignItems: "center", justifyContent: "flex-end", height: 60, paddingInline: 12 });

/**
 * The button only emits an event; the reload is left to whoever listens for it.
 */
export function ChatErrorView() {
  const store = useWidgetStore();
  const localize = useLocalize();
  return (
    <>
      <HeaderRow>{useWidgetSelector(shouldShowMinimizeButton) && <MinimizeButton withBackground />}</HeaderRow>
      <Centered role="alert">
        <AlertIcon size={28} />
        <h2>{localize("something_went_wrong")}</h2>
        <p>{localize("error_refresh_message")}</p>
        <WidgetActionButton onClick={() => store.emit("refresh-page")}>{localize("refresh")}</WidgetActionButton>
      </Centered>
    </>
  );
}

export function OfflineEmptyState() {
  return (
    <Centered>
      <ClockIcon size={28} />
      <p>
        <MarkdownTemplate template={useWidgetSelector(offlineInformationText)} linkComponent={TextLink} preserveLists />
      </p>
    </Centered>
  );
}

/**
 * Only the middle is given, so each round starts and ends at the element's normal opacity and
 * repeats without a jump: at 1.4s a round, it is faintest after 0.7s.
 */
const shimmer = keyframes({ "50%": { opacity: 0.5 } });

const Bone = styled.div(({ theme }) => ({
  height: 12,
  borderRadius: theme.borderRadius.round,
  background: theme.colors.surfaceDecorative,
  animation: `${shimmer} 1.4s ease-in-out infinite`,
}));

/**
 * Sits at the start side by default; the loading view moves one group to the end side, to look
 * like a conversation between two.
 */
const MessageBones = styled(Column)(({ theme }) => ({
  alignSelf: "flex-start",
  gap: 8,
  margin: "14px 16px 0",
  padding: 14,
  borderRadius: theme.borderRadius.xl,
  background: theme.colors.surface,
}));

/**
 * Used as an element id, so at most one loading view should be in a document at a time.
 */
export const LOADING_VIEW = "loading-view";

/**
 * The bones contain no text, so the label on the status element is what a screen reader can
 * announce.
 */
export function ChatLoadingView() {
  const localize = useLocalize();
  return (
    <>
      <HeaderRow style={{ justifyContent: "space-between" }}>
        <Bone style={{ width: 36, height: 36 }} />
        {useWidgetSelector(shouldShowMinimizeButton) && <MinimizeButton buttonSize={28} withBackground />}
      </HeaderRow>
      <Column id={LOADING_VIEW} role="status" aria-label={localize("loading")}>
        <MessageBones>
          <Bone style={{ width: "13em" }} />
          <Bone style={{ width: "7em" }} />
        </MessageBones>
        <MessageBones style={{ alignSelf: "flex-end" }}>
          <Bone style={{ width: "9em" }} />
        </MessageBones>
        <MessageBones>
          <Bone style={{ width: "11em" }} />
        </MessageBones>
      </Column>
    </>
  );
}

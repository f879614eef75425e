/*
 * Shows a Moment, a web page in a frame, as a dialog with a header, and keeps it on screen until
 * it has finished closing. MomentLayer listens to the store and holds on to the last Moment; the
 * drawer renders it and sends collapsing, title and link changes back to the store, from where
 * they return as props. A skeleton covers the frame until loading is reported as over.
 */
import styled from "@emotion/styled";
import { type KeyboardEvent, useEffect, useId, useReducer, useState } from "react";
import { useFocusTrap } from "@/design-system/focus/use-focus-trap";
import { focusRing, IconButton } from "../elements/buttons";
import { ChevronDownIcon, ChevronUpIcon, CloseIcon, ExternalLinkIcon } from "../elements/icons/widget-icons";
import { ELLIPSIS } from "../elements/kit-element";
import { usePresence } from "../elements/Presence";
import { useLocalize, useWidgetSelector, useWidgetStore } from "../store/store-context";
import type { MomentData } from "../store/views.types";
import {
  HEADER_HEIGHT,
  INITIAL_DRAWER_STATE,
  MOMENT_EXIT_MS,
  MomentDrawerLayout,
  momentDrawerReducer,
} from "./drawer-layout";
import { MomentFrameHost } from "./MomentFrameHost";
import { MomentSkeleton } from "./MomentSkeleton";
import { momentTitle } from "./moment-url";
import { closeMoment, createMomentActions, momentViewState, updateMomentData } from "./moment-view";

const ALLOWED = {
  allowAutoplay: true,
  allowVideoConferencing: true,
  allowClipboardWrite: true,
  allowDisplayCapture: true,
};

/**
 * Lets clicks through while it is hidden. The starting style gives the first render an opacity to
 * fade in from, and the fade out takes as long as the drawer's exit.
 */
const Backdrop = styled.div<{ isShown: boolean }>(({ theme, isShown }) => ({
  position: "absolute",
  inset: 0,
  zIndex: 1499,
  background: theme.colors.overlay,
  opacity: isShown ? 1 : 0,
  pointerEvents: isShown ? undefined : "none",
  transition: `opacity ${MOMENT_EXIT_MS}ms`,
  "@starting-style": { opacity: 0 },
}));

const Header = styled.div(({ theme }) => ({
  display: "flex",
  flex: "none",
  alignItems: "center",
  gap: 2,
  height: HEADER_HEIGHT,
  paddingInline: "16px 10px",
  background: theme.colors.surface,
  h2: { ...theme.typography.basicContrast, ...ELLIPSIS, flex: 1, margin: 0 },
  a: { display: "flex", padding: 7, borderRadius: "50%", color: "inherit", ...focusRing(theme, 1) },
}));

const UnseenCount = styled.span(({ theme }) => ({
  ...theme.typography.caption,
  padding: "2px 7px",
  borderRadius: theme.borderRadius.round,
  background: theme.colors.notification,
  color: theme.colors.notificationContrast,
  fontWeight: 600,
}));

/**
 * The frame host and the skeleton are both positioned absolutely against this box, the skeleton on
 * top because it comes later.
 */
const Body = styled.div(({ theme }) => ({
  position: "relative",
  flex: 1,
  minHeight: 0,
  background: theme.colors.surface,
  boxShadow: `0 -1px ${theme.colors.divider}`,
}));

interface MomentDrawerProps {
  moment: MomentData;
  /**
   * True when the store no longer shows the Moment and the drawer is rendered just for its exit.
   */
  isLeaving: boolean;
  areTabsVisible: boolean;
}

function MomentDrawer({ moment, isLeaving, areTabsVisible }: MomentDrawerProps) {
  const {
    url = "",
    title = momentTitle(url),
    externalLink,
    displayMode,
    triggeredTarget,
    source,
    event,
    isCollapsed = false,
  } = moment;
  const store = useWidgetStore();
  const localize = useLocalize();
  const id = useId();
  const view = useWidgetSelector(momentViewState);
  // Fed by the animation and transition events of the layout and by the end of loading. The frame
  // stays invisible as long as `canBeShown` is false.
  const [drawer, dispatch] = useReducer(momentDrawerReducer, INITIAL_DRAWER_STATE);
  // True from the first render, before the frame host's effect has run, so that the skeleton is
  // there from the start.
  const [isLoading, setIsLoading] = useState(true);
  const { containerRef } = useFocusTrap({ initialFocus: "firstElement", keepsTab: false });
  const close = () => closeMoment(store);
  // With the tabs visible an expanded drawer can't be collapsed, but one that is already collapsed
  // keeps its button, or the customer couldn't expand it again. In the ecommerce mode there is no
  // button in either case.
  const canCollapse = displayMode !== "ecommerce" && (!areTabsVisible || isCollapsed);

  function closeOnEscape(keyEvent: KeyboardEvent) {
    if (keyEvent.key !== "Escape") return;
    // Keeps the same key press from reaching handlers further out, which might close something
    // else as well.
    keyEvent.stopPropagation();
    close();
  }

  // A leaving drawer ignores the pointer, and an animation that starts then dispatches
  // RESET_COLLAPSED in place of the usual start. The frame host sends null when its frame goes,
  // which clears the external link but not the title.
  return (
    <>
      {!areTabsVisible && <Backdrop isShown={!isCollapsed && !isLeaving} />}
      <MomentDrawerLayout
        ref={containerRef}
        role="dialog"
        aria-labelledby={`${id}title`}
        aria-busy={isLoading}
        tabIndex={-1}
        {...{ displayMode, isCollapsed, triggeredTarget, isLeaving, areTabsVisible }}
        animationEnded={drawer.animationEnded}
        isFooterHidden={view.isFooterHidden}
        mobile={view.mobile}
        style={{ pointerEvents: isLeaving ? "none" : undefined }}
        onKeyDown={closeOnEscape}
        onAnimationStart={() => dispatch(isLeaving ? "RESET_COLLAPSED" : "MAIN_TRANISTION_START")}
        onAnimationEnd={() => dispatch("MAIN_TRANISTION_END")}
        onTransitionEnd={() => dispatch("DRAWER_TRANSITION_END")}
      >
        <Header>
          <h2 id={`${id}title`}>{title}</h2>
          {canCollapse && !isCollapsed && view.unseenCount > 0 && <UnseenCount>{view.unseenCount}</UnseenCount>}
          {canCollapse && (
            <IconButton
              aria-label={isCollapsed ? `${localize("show")} ${title}` : view.backButtonLabel}
              aria-expanded={!isCollapsed}
              aria-controls={id}
              onClick={() => updateMomentData(store, url, { isCollapsed: !isCollapsed })}
            >
              {isCollapsed ? <ChevronDownIcon size={20} /> : <ChevronUpIcon size={20} />}
            </IconButton>
          )}
          {externalLink && (
            <a href={externalLink} target="_blank" rel="noopener noreferrer" aria-label={externalLink}>
              <ExternalLinkIcon size={18} />
            </a>
          )}
          <IconButton aria-label={localize("close")} onClick={close}>
            <CloseIcon size={20} />
          </IconButton>
        </Header>
        <Body>
          <MomentFrameHost
            {...createMomentActions(store, event?.id)}
            {...{ id, url, source, event, close }}
            hidden={isCollapsed || !drawer.canBeShown}
            iframeAllowedProperties={ALLOWED}
            licenseId={view.licenseId}
            organizationId={view.organizationId}
            chatId={view.chatServerId}
            groupId={view.groupId}
            language={view.language}
            theme={{ variant: view.themeVariant, primaryColor: view.primaryColor, ctaText: view.ctaText }}
            onMomentDataChanged={(fields) => updateMomentData(store, url, fields ?? { externalLink: null })}
            onLoadingChanged={(loading) => {
              // Loading is reported as over by the handshake, by the frame's load event and on
              // teardown, so this can run more than once for one page.
              setIsLoading(loading);
              if (!loading) dispatch("SET_CAN_BE_SHOWN");
            }}
          />
          <MomentSkeleton visible={isLoading} />
        </Body>
      </MomentDrawerLayout>
    </>
  );
}

/** Shows the open Moment over the chat or the home screen. */
export function MomentLayer({ areTabsVisible }: { areTabsVisible: boolean }) {
  const store = useWidgetStore();
  const { show = false, data } = useWidgetSelector((store) => store.getView("Moment")) ?? {};
  // The store forgets a Moment at once, while its drawer is still closing.
  const [moment, setMoment] = useState(data);
  // Setting state during rendering makes React render this component again before its children,
  // and the comparison ends the repetition. Data of a view that isn't shown is skipped, so the
  // last Moment stays available for the exit.
  if (show && data !== moment) setMoment(data);
  // Stays true for a while after `show` turns false, and in that time the drawer gets `isLeaving`.
  const isMounted = usePresence(show, MOMENT_EXIT_MS);

  // What `on` returns becomes the effect's cleanup, so the listener ends with the component.
  useEffect(() => store.on("request_close_moment", () => closeMoment(store)), [store]);
  useEffect(
    () =>
      store.on("request_expand_moment", (request) => {
        // A `nextMoment` is taken in place of the current data. `isCollapsed` is spread last, so
        // that a true in either of them becomes false.
        const data = request?.nextMoment ?? store.getView("Moment")?.data;
        store.updateView("Moment", { data: { ...data, isCollapsed: false } });
      }),
    [store],
  );

  return isMounted && moment && <MomentDrawer moment={moment} isLeaving={!show} areTabsVisible={areTabsVisible} />;
}

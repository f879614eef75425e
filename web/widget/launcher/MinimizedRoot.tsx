/*
 * Draws the minimized widget: a launcher, alone or with a greeting, a message input or pop-ups
 * around it. One selector reads the store, the launcher is built from its result, and
 * `renderContent` picks the layout that receives it. A press on the launcher goes to `onMaximize`,
 * while moving the mouse over the root already loads the views that may open. Unseen events also
 * mount a live announcer beside the content.
 */
import type { Ref } from "react";
import { noop } from "@/foundation/async/noop";
import { chatStatusText } from "../chat/chat-status";
import { kitElement } from "../elements/kit-element";
import { LiveAnnouncer } from "../elements/LiveAnnouncer";
import { staticInteractionProps } from "../elements/static-interaction-props";
import { getVisibleGreetingId, usesMinimizedInputLayout } from "../store/conditions";
import type { MinimizedType, ScreenPosition } from "../store/config.types";
import { quintaroChatId } from "../store/ids";
import { useLocalize, useWidgetSelector } from "../store/store-context";
import type { WidgetStore } from "../store/widget-store";
import { markdownToPlainText } from "../text/parse-markdown";
import { BarLauncher } from "./BarLauncher";
import { CircleLauncher } from "./CircleLauncher";
import { ClassicGreeting } from "./greeting/ClassicGreeting";
import { getUnseenState } from "./launcher-state";
import { MinimizedInputLayout } from "./message-input/MinimizedInputLayout";
import { LauncherWithPopups } from "./pop-ups/LauncherWithPopups";

interface RootProps {
  minimizedType: MinimizedType;
  position: ScreenPosition;
  /**
   * While true, the children set no pointer events of their own and inherit `none` from the root,
   * so presses pass through them.
   */
  animated: boolean;
  /**
   * Makes both sides 16px. Without it the side facing the page gets 24px, except with a bar: a
   * circle at the right has `paddingLeft: 24` and 16px on the other sides.
   */
  evenSidePadding: boolean;
}

/**
 * The padding leaves room for shadows, and for close buttons on the side that faces the page. A press there is the
 * page's.
 */
const Root = kitElement("div", { displayName: "Minimized", section: true })<RootProps>(
  ({ minimizedType, position, animated, evenSidePadding }) => ({
    display: "flex",
    flexDirection: "column",
    // Physical sides, whatever the direction of the text.
    alignItems: position === "left" ? "flex-start" : "flex-end",
    "&[dir=rtl]": { alignItems: position === "left" ? "flex-end" : "flex-start" },
    padding: 16,
    [position === "left" ? "paddingRight" : "paddingLeft"]: evenSidePadding || minimizedType === "bar" ? 16 : 24,
    pointerEvents: "none",
    "& > *": { pointerEvents: animated ? undefined : "auto" },
  }),
);

/**
 * The status text is worked out for `quintaro` alone, so a bar with another default widget
 * receives an empty text. `areRecommendationsVisible` also stays true while their animation is
 * set, which keeps the padding even until both values are gone.
 */
function selectMinimized(store: WidgetStore) {
  const { config, defaultWidget, recommendations } = store.getApplicationState();
  return {
    ...getUnseenState(store),
    defaultWidget,
    visibleGreetingId: getVisibleGreetingId(store),
    usesInputLayout: usesMinimizedInputLayout(store),
    minimizedType: config.minimizedType,
    screenPosition: config.screenPosition,
    animated: Boolean(store.getView("minimized")?.animated),
    areRecommendationsVisible: Boolean(recommendations.isVisible || recommendations.animation),
    statusText: defaultWidget === "quintaro" ? chatStatusText(quintaroChatId, store) : "",
  };
}

/** Loads what a press on the launcher will show. A failure is reported if the views fail to load then, too. */
function prefetchViews(withHomeScreen: boolean): void {
  // `mouseover` fires again as the pointer moves between children. Repeats are cheap, because
  // `import()` reuses a module that has already loaded.
  import("../chat/MainView").catch(noop);
  if (withHomeScreen) import("../home/WidgetViewRoot").catch(noop);
}

interface MinimizedRootProps {
  dir: "ltr" | "rtl";
  onMaximize: () => void;
  innerRef?: Ref<HTMLDivElement>;
}

export function MinimizedRoot({ dir, onMaximize, innerRef }: MinimizedRootProps) {
  const localize = useLocalize();
  const { hasUnseenEvents, unseenEventsCount, defaultWidget, minimizedType, screenPosition, ...state } =
    useWidgetSelector(selectMinimized);

  const launcherProps = { hasUnseenEvents, unseenEventsCount, onClick: onMaximize };
  // One element is built here and handed to the layout that is chosen, so each layout can place
  // the launcher, or leave it out, without knowing whether it is a bar or a circle.
  const launcher =
    minimizedType === "bar" ? (
      <BarLauncher {...launcherProps} text={markdownToPlainText(state.statusText)} />
    ) : (
      <CircleLauncher {...launcherProps} screenPosition={screenPosition} />
    );

  // The order of the checks decides what wins. The input layout comes before the classic greeting,
  // and a greeting before the pop-ups.
  function renderContent() {
    const { visibleGreetingId: greetingId } = state;
    // Another default widget gets no launcher, though the root and its announcer can still render.
    if (defaultWidget !== "quintaro" && defaultWidget !== "pallastrix") return null;
    // This layout takes the greeting's id itself, so it must be chosen before the check below sees
    // that id.
    if (state.usesInputLayout) {
      return (
        <MinimizedInputLayout
          screenPosition={screenPosition}
          launcher={launcher}
          visibleGreetingId={greetingId}
          maximize={onMaximize}
        />
      );
    }
    // When greeting A gives way to B, the key makes React mount a new component, so the choice to
    // animate is made afresh for B.
    if (greetingId)
      return <ClassicGreeting key={greetingId} eventId={greetingId} maximize={onMaximize} minimizedWidget={launcher} />;
    return defaultWidget === "pallastrix" ? (
      <LauncherWithPopups screenPosition={screenPosition} launcher={launcher} />
    ) : (
      launcher
    );
  }

  // The announcer's key is the unseen count: going from 1 to 2 mounts a new one, although the
  // message is the same words.
  return (
    <Root
      ref={innerRef}
      role="main"
      {...staticInteractionProps({ onMouseOver: () => prefetchViews(defaultWidget === "pallastrix") }, "root")}
      dir={dir}
      minimizedType={minimizedType}
      position={screenPosition}
      animated={state.animated}
      evenSidePadding={state.areRecommendationsVisible}
    >
      {renderContent()}
      {hasUnseenEvents && <LiveAnnouncer key={unseenEventsCount} message={localize("new_message")} />}
    </Root>
  );
}

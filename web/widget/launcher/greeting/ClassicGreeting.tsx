/*
 * Shows a greeting bubble together with the launcher, or the launcher alone while there is no
 * greeting to show. Whether the greeting is animated is settled at mount: an animated one goes
 * through `ClassicGreetingEntrance`, and a plain one is drawn at once and marked as displayed
 * here. The minimized view in the store is shared with the entrance and its hooks, and
 * `hasEntered` is derived from it. Once the greeting has entered, the agent's line takes the
 * launcher's place.
 */
import styled from "@emotion/styled";
import { type ReactNode, useEffect, useState } from "react";
import { staticInteractionProps } from "../../elements/static-interaction-props";
import { getCurrentAgent, wasGreetingDisplayed } from "../../store/conditions";
import { markGreetingDisplayed } from "../../store/customer-actions";
import { quintaroChatId } from "../../store/ids";
import { useLocalize, useWidgetSelector, useWidgetStore } from "../../store/store-context";
import type { WidgetStore } from "../../store/widget-store";
import { DismissButton, floatingSurface, SideColumn } from "../minimized-parts";
import { closeGreeting } from "../visibility";
import { ClassicGreetingEntrance } from "./ClassicGreetingEntrance";
import { useStaleGreeting } from "./entrance-hooks";
import { GreetingContent } from "./GreetingContent";
import { GreetingInput } from "./GreetingInput";
import {
  getGreetingImageUrl,
  getGreetingMaxHeight,
  getGreetingWidth,
  hasInputAddon,
  shouldAnimateGreeting,
} from "./greeting-rules";
import { LauncherWrapper } from "./LauncherWrapper";

const AGENT_ENTRANCE_DELAY_MS = 100;

const Greeting = styled.div(({ theme }) => ({
  ...floatingSurface(theme),
  maxWidth: "100%",
  overflow: "hidden auto",
  cursor: "pointer",
}));

function selectGreeting(store: WidgetStore, eventId: string) {
  const { config, isPreview, clientHeight } = store.getApplicationState();
  // `hasEntered` needs `showIndicator` to be exactly `false`. With no view yet it is `undefined`,
  // which means the entrance has not begun. A greeting with an image must also have
  // `greetingImageRendered`, which a load, an error or the timeout in `useGreetingImageWait` sets.
  const { showIndicator, greetingImageRendered } = store.getView("minimized") ?? {};
  return {
    isPreview,
    event: store.getEvent(quintaroChatId, eventId),
    wasDisplayed: wasGreetingDisplayed(store, eventId),
    screenPosition: config.screenPosition,
    maxHeight: getGreetingMaxHeight(clientHeight, config.screenOffset.y),
    agentName: getCurrentAgent(store, quintaroChatId)?.name,
    hasEntered: showIndicator === false && (!getGreetingImageUrl(store, eventId) || Boolean(greetingImageRendered)),
  };
}

interface ClassicGreetingProps {
  maximize: () => void;
  eventId: string;
  /** The launcher. */
  minimizedWidget: ReactNode;
}

/** Give it the greeting's id as its key: whether a greeting is animated is decided once. */
export function ClassicGreeting({ maximize, eventId, minimizedWidget }: ClassicGreetingProps) {
  const store = useWidgetStore();
  const localize = useLocalize();
  const { event, wasDisplayed, screenPosition, isPreview, maxHeight, agentName, hasEntered } = useWidgetSelector(() =>
    selectGreeting(store, eventId),
  );
  // The state keeps its first answer. `wasDisplayed` can change while the greeting is open, and
  // deciding again then could swap the entrance for the plain bubble halfway.
  const [isAnimated] = useState(shouldAnimateGreeting(wasDisplayed, event?.properties.isExitIntent));
  const isStale = useStaleGreeting(eventId);

  // This covers the plain greeting only. An animated one is marked by its entrance once it is
  // really shown, so a greeting closed during the typing dots is not marked. A preview resizes the
  // frame but marks nothing.
  useEffect(() => {
    if (isAnimated || isStale) return;
    store.emit("resize-to-dimensions");
    if (!isPreview) markGreetingDisplayed(store, eventId);
  }, [store, isAnimated, isStale, isPreview, eventId]);

  // While stale, the view still holds the earlier greeting's indicator and image flags. Drawing
  // now would start from those, so the launcher stands alone until `useStaleGreeting` has replaced
  // them.
  if (!event || isStale) return minimizedWidget;
  const hasInput = hasInputAddon(event);
  const width = getGreetingWidth(event, hasInput);
  // Before the greeting has entered, the dots sit above the plain launcher. Afterwards the column
  // is reversed, which puts the agent's line, second in the markup, above the bubble.
  const showsAgent = !isAnimated || hasEntered;
  // A press anywhere on the bubble opens the chat unless something inside stops the click. The
  // content keeps its bottom corners square when an input follows it.
  const greeting = (
    <Greeting
      data-testid="greeting-bubble"
      style={{ width, maxHeight }}
      {...staticInteractionProps({ onClick: maximize }, "greeting")}
    >
      <GreetingContent eventId={eventId} disableTransitions={!isAnimated} allowRoundedBottom={!hasInput} />
      {hasInput && <GreetingInput greetingEvent={event} />}
    </Greeting>
  );

  // The dismiss button does nothing in a preview, as `isPreview ||` stops before `closeGreeting`.
  return (
    <SideColumn side={screenPosition} style={{ gap: 8, flexDirection: showsAgent ? "column-reverse" : "column" }}>
      {isAnimated ? (
        <ClassicGreetingEntrance screenPosition={screenPosition} greetingId={eventId} onPress={maximize}>
          {greeting}
        </ClassicGreetingEntrance>
      ) : (
        greeting
      )}
      <LauncherWrapper
        showBubbleInGreetingMode={showsAgent}
        agentName={agentName}
        animateWidget={isAnimated}
        enterAnimationDelay={AGENT_ENTRANCE_DELAY_MS}
        greetingWidth={width}
        maximize={maximize}
        closeButton={
          <DismissButton
            label={localize("hide_greeting")}
            stableName="close-greeting-button"
            onDismiss={() => isPreview || closeGreeting(store, eventId)}
          />
        }
      >
        {minimizedWidget}
      </LauncherWrapper>
    </SideColumn>
  );
}

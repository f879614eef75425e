/*
 * Draws the greeting, the quoted website selection and the message input in one bubble, each of
 * them optional. The component holds no state: its parent decides through flags what appears, and
 * withGreetingLayout switches between two looks. With it the bubble is a card that opens the chat
 * when pressed; without it the bubble is a bare box, and the input's form floats on its own
 * surface with a close button beside it.
 */
import styled from "@emotion/styled";
import { staticInteractionProps } from "../../elements/static-interaction-props";
import type { MinimizedInputPhase } from "../../store/application.types";
import type { ScreenPosition } from "../../store/config.types";
import type { WidgetEvent } from "../../store/records.types";
import { GreetingContent } from "../greeting/GreetingContent";
import { InputGreetingEntrance } from "../greeting/InputGreetingEntrance";
import { floatingSurface, isAtStart } from "../minimized-parts";
import { CloseInputButton } from "./close-buttons";
import type { InputValueOptions } from "./input-value";
import { MinimizedMessageInput } from "./MinimizedMessageInput";
import { WebsiteSelectionBanner } from "./WebsiteSelectionBanner";

/**
 * A card scrolls vertically once its content outgrows the maximum height, and cuts off what is too
 * wide. Without a card there is no surface here, because the form in InputLine brings its own.
 */
const Bubble = styled.div<{ isCard: boolean }>(({ theme, isCard }) => ({
  position: "relative",
  minWidth: 0,
  maxWidth: "100%",
  ...(isCard && { ...floatingSurface(theme), overflow: "hidden auto", cursor: "pointer" }),
}));

/**
 * In a card the line adds no styles, since the card is already the surface. Otherwise the close
 * button comes first in the markup, and reversing the row at the start side keeps it on the far
 * side from the launcher. The "> form" selector needs MinimizedMessageInput's form to stay a
 * direct child.
 */
const InputLine = styled.div<{ side: ScreenPosition; isCard: boolean }>(({ theme, side, isCard }) =>
  isCard
    ? {}
    : {
        display: "flex",
        flexDirection: isAtStart(theme, side) ? "row-reverse" : "row",
        alignItems: "center",
        gap: 6,
        "> form": { ...floatingSurface(theme), flex: "0 1 auto", borderRadius: 25 },
      },
);

interface GreetingBubbleWithInputProps extends InputValueOptions {
  withInput: boolean;
  screenPosition: ScreenPosition;
  minimizedMessageInputState: MinimizedInputPhase;
  greeting?: WidgetEvent;
  withSelectedText: boolean;
  animateGreeting: boolean;
  /**
   * Also decides whether a press on the bubble calls maximize, whether greetingWidth applies, and
   * whether the close button may appear at all.
   */
  withGreetingLayout: boolean;
  maximize: () => void;
  greetingWidth: number;
  greetingBubbleMaxHeight: number;
  mobile: boolean;
  hideCloseInputButton: boolean;
  disableCloseButtonTransition: boolean;
  /**
   * Leaves out the close button beside the field, because SuggestedQuestionButtons shows one above
   * the questions in that case.
   */
  isAutoExpanded: boolean;
}

export function GreetingBubbleWithInput({
  greeting,
  withGreetingLayout,
  minimizedMessageInputState: state,
  ...props
}: GreetingBubbleWithInputProps) {
  return (
    <Bubble
      isCard={withGreetingLayout}
      data-testid={withGreetingLayout ? "greeting-bubble" : undefined}
      style={{ width: withGreetingLayout ? props.greetingWidth : undefined, maxHeight: props.greetingBubbleMaxHeight }}
      {...staticInteractionProps({ onClick: () => withGreetingLayout && props.maximize() }, "greeting-bubble")}
    >
      {greeting && (
        <InputGreetingEntrance greetingId={greeting.id} disableEnterTransition={!props.animateGreeting}>
          <GreetingContent
            eventId={greeting.id}
            disableTransitions={!props.animateGreeting}
            allowRoundedBottom={false}
          />
        </InputGreetingEntrance>
      )}
      {props.withSelectedText && <WebsiteSelectionBanner />}
      {props.withInput && (
        <InputLine side={props.screenPosition} isCard={withGreetingLayout}>
          {!withGreetingLayout && !props.isAutoExpanded && (
            <CloseInputButton
              mobile={props.mobile}
              hidden={props.hideCloseInputButton}
              minimizedMessageInputState={state}
              disableTransition={props.disableCloseButtonTransition}
            />
          )}
          <MinimizedMessageInput
            state={state}
            plain={withGreetingLayout}
            withGreeting={Boolean(greeting)}
            selectedText={props.selectedText}
            onChange={props.onChange}
            onSubmit={props.onSubmit}
          />
        </InputLine>
      )}
    </Bubble>
  );
}

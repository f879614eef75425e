/*
 * Draws one message as a bubble and, when it carries a translation, a button below that swaps the
 * original text and the translated one. The component decides which text is shown and hands it to
 * `WidgetMessageText`, which takes care of links, Markdown and streaming. `Bubble` gets flags
 * about its look and knows nothing of the message itself. The choice of text is local state, so it
 * is not written back to the message.
 */
import { useTheme } from "@emotion/react";
import styled from "@emotion/styled";
import { useToggle } from "../elements/behavior/effects";
import { focusRing } from "../elements/buttons";
import { kitElement } from "../elements/kit-element";
import { BUTTON_RESET } from "../elements/layout";
import type { EventProperties } from "../store/records.types";
import { useLocalize } from "../store/store-context";
import { WidgetMessageText } from "./WidgetMessageText";

/** A message's place in its group. */
export type RadiusType = "single" | "first" | "middle" | "last";

interface BubbleProps {
  radiusType?: RadiusType;
  withoutBackground?: boolean;
  isDraft?: boolean;
  isLarge?: boolean;
  isTranslated?: boolean;
}

export const Bubble = kitElement("div", { displayName: "Bubble" })<BubbleProps>(
  ({ theme, own, radiusType, ...look }) => {
    // Logical corner names follow the writing direction. For an own message, "first" shrinks
    // `borderEndEndRadius`, "last" shrinks `borderStartEndRadius`, "middle" shrinks both and
    // "single" neither. These keys must come after `borderRadius`, which would otherwise reset
    // them.
    const side = own ? "End" : "Start";
    const joined = theme.borderRadius.sm;
    return {
      ...theme.typography.basic,
      maxWidth: "100%",
      overflow: "hidden",
      borderRadius: theme.borderRadius.xl,
      background: own ? theme.colors.visitorMessageBackground : theme.colors.agentMessageBackground,
      color: own ? theme.colors.visitorMessageText : theme.colors.agentMessageText,
      boxShadow: own || theme.name === "modern" ? "none" : theme.boxShadow.sm,
      ...((radiusType === "middle" || radiusType === "last") && { [`borderStart${side}Radius`]: joined }),
      ...((radiusType === "middle" || radiusType === "first") && { [`borderEnd${side}Radius`]: joined }),
      ...(look.isLarge && { fontSize: 16, lineHeight: "24px" }),
      ...(look.isDraft && { opacity: 0.7 }),
      ...(look.isTranslated && { fontStyle: "italic" }),
      // Doubled, to win over the theme's override.
      ...(look.withoutBackground && {
        "&&": {
          background: "none",
          boxShadow: "none",
          borderRadius: 0,
          color: theme.colors.adjustedChatBackgroundTextColor,
        },
      }),
    };
  },
);

const TranslationToggle = styled.button(BUTTON_RESET, ({ theme }) => ({
  ...theme.typography.caption,
  padding: "2px 4px",
  color: theme.colors.systemMessage,
  textDecoration: "underline",
  ...focusRing(theme, 0),
}));

interface WidgetMessageBubbleProps
  extends Pick<EventProperties, "text" | "url" | "translation" | "reaction" | "formatting" | "isStreamingPreview"> {
  radiusType?: RadiusType;
  draft?: boolean;
  own?: boolean;
  eventId?: string;
  scrollToBottom?: () => void;
  /**
   * Also removes the padding of the text inside.
   */
  withoutBackground?: boolean;
  size?: "default" | "large";
}

/**
 * Markdown is parsed just for messages that are not own and are marked "commonmark", so asterisks
 * that a visitor types stay as they are.
 */
export function WidgetMessageBubble({
  text,
  translation,
  own = false,
  radiusType = "single",
  ...props
}: WidgetMessageBubbleProps) {
  const isModern = useTheme().name === "modern";
  const localize = useLocalize();
  // An own message starts in its original wording, any other one in translation. The wish exists
  // before a translation does, so one that arrives later is shown at once on an agent's message.
  const [wantsTranslation, toggleTranslation] = useToggle(!own);
  // Without a translation the wish has no effect, and `text` is shown.
  const isTranslated = translation !== undefined && wantsTranslation;
  // A fragment keeps the bubble and the button as siblings in the parent's layout, which
  // `alignSelf` on the button relies on.
  return (
    <>
      <Bubble
        own={own}
        radiusType={radiusType}
        withoutBackground={props.withoutBackground}
        isDraft={props.draft}
        isLarge={props.size === "large"}
        isTranslated={isTranslated}
      >
        <WidgetMessageText
          text={isTranslated ? translation.targetMessage : text}
          url={props.url}
          eventId={props.eventId}
          shouldUseMarkdown={!own && props.formatting === "commonmark"}
          isStreamingPreview={props.isStreamingPreview}
          scrollToBottom={props.scrollToBottom}
          withoutPaddings={props.withoutBackground}
        />
      </Bubble>
      {translation && (
        <TranslationToggle
          type="button"
          onClick={toggleTranslation}
          style={{
            alignSelf: own && !isModern ? "flex-end" : "flex-start",
            marginTop: props.reaction && !isModern ? 8 : 0,
          }}
        >
          {localize(isTranslated ? "show_original" : "show_translation")}
        </TranslationToggle>
      )}
    </>
  );
}

/*
 * Lays out a single message: an image, a copyable code, text, then action buttons and quick
 * replies. `prepareRichCard` first settles link targets and disabled states; the first copy button
 * is then taken out for its own control and the rest go to a button group. Rounding and margins
 * depend on which of these parts are present. Presses are handed to the parent's callbacks.
 */
import styled from "@emotion/styled";
import type { MouseEvent } from "react";
import { Text } from "../elements/layout";
import type { RichButton, RichCardData } from "../store/records.types";
import { TextLink } from "../text/links";
import { linkChildren } from "../text/render-markup";
import { CopyValueButton } from "./CopyValueButton";
import { type ButtonConditions, type PreparedButton, prepareRichCard, toButtonProps } from "./card-buttons";
import { ButtonStack, CardButton, CardImage, CardSubtitle, CardText, CardTitle, usePressGuard } from "./card-parts";
import { WidgetQuickReplies } from "./QuickReplies";

type ButtonHandler = (button: RichButton, event: MouseEvent) => void;

const ButtonRows = styled(ButtonStack)({ flexFlow: "row wrap", "& > *": { flex: "1 1 auto" } });

export function RichButtonGroup({
  buttons,
  onButtonClick,
}: {
  buttons: PreparedButton[];
  onButtonClick: ButtonHandler;
}) {
  // While guarded, a press calls `preventDefault`, so that a button with an `href` does not follow
  // its link again. `aria-disabled` announces this without the real `disabled`, which would stop
  // the button from holding focus.
  const [isGuarded, guard] = usePressGuard();
  return (
    <ButtonRows>
      {buttons.map((button, index) => {
        // These props are for the element only. The handler gets the prepared button itself, which
        // still has the `type` and `value` that `toButtonProps` may drop.
        const { text, href, target, variant, disabled } = toButtonProps(button);
        return (
          <CardButton
            // biome-ignore lint/suspicious/noArrayIndexKey: buttons may share a postback id, or have none.
            key={`${button.postbackId}-${index}`}
            {...{ href, target, variant, disabled }}
            aria-disabled={isGuarded || undefined}
            onClick={(event) => (isGuarded ? event.preventDefault() : guard(() => onButtonClick(button, event)))}
          >
            {text}
          </CardButton>
        );
      })}
    </ButtonRows>
  );
}

/**
 * `flow-root` keeps the children's margins inside, and the clipped overflow makes an image follow
 * the rounded corners.
 */
const Content = styled.div<{ isRounded: boolean }>(({ theme, isRounded }) => ({
  display: "flow-root",
  overflow: "hidden",
  borderRadius: isRounded ? `0 0 ${theme.borderRadius.xl} ${theme.borderRadius.xl}` : 0,
}));

interface RichMessageCardProps extends ButtonConditions {
  card?: RichCardData;
  pageUrl?: string;
  flattenActionButtons?: boolean;
  onImageLoad?: () => void;
  onImageError?: () => void;
  /**
   * Owned by the parent: an error is only reported through `onImageError`, and the image goes once
   * this is set.
   */
  hasImageError?: boolean;
  quickReplies?: RichButton[];
  textMessage?: string;
  onButtonClick: ButtonHandler;
  /** The code's own button copies it, so its press is only reported. */
  onCodeCopied?: (button: RichButton) => void;
  onSelectQuickReply?: (index: number, event: MouseEvent) => void;
  allowRoundedBottom?: boolean;
}

/** The content of a single rich message, in the chat or in a greeting. Its parent provides the surface. */
export function RichMessageCard({
  quickReplies = [],
  textMessage,
  allowRoundedBottom = true,
  ...props
}: RichMessageCardProps) {
  const card = prepareRichCard(
    props.card,
    props.areChatInteractionButtonsActive,
    props.isGreetingWithoutThread,
    props.pageUrl,
    props.flattenActionButtons,
  );
  // Without a card, the text message and quick replies still show.
  const { title, subtitle, image, buttons = [] } = card ?? {};
  const copyButton = buttons.find(({ type }) => type === "copy");
  // Compared by identity, so a second copy button stays and appears as an ordinary button in the
  // group.
  const otherButtons = buttons.filter((button) => button !== copyButton);
  const hasText = Boolean(textMessage || title || subtitle);
  // What follows the content then forms the bottom edge, so the content is not rounded. With only
  // an image above the actions, the content gets a margin of 8 to part them; with text or the copy
  // button it is 0.
  const hasActions = otherButtons.length > 0 || quickReplies.length > 0;

  return (
    <>
      <Content
        isRounded={allowRoundedBottom && !hasActions}
        style={{ marginBottom: hasActions && !hasText && !copyButton ? 8 : 0 }}
      >
        {image && !props.hasImageError && (
          <CardImage image={image} onLoad={props.onImageLoad} onError={props.onImageError} />
        )}
        {copyButton && (
          <CopyValueButton
            label={copyButton.text}
            value={copyButton.value ?? ""}
            hasMarginBottom={!hasText}
            onPress={() => props.onCodeCopied?.(copyButton)}
          />
        )}
        {hasText && (
          <CardText>
            {textMessage && (
              <Text textWrap preserveLines>
                {linkChildren(textMessage, TextLink)}
              </Text>
            )}
            {title && <CardTitle>{linkChildren(title, TextLink)}</CardTitle>}
            {subtitle && <CardSubtitle>{linkChildren(subtitle, TextLink)}</CardSubtitle>}
          </CardText>
        )}
      </Content>
      {otherButtons.length > 0 && <RichButtonGroup buttons={otherButtons} onButtonClick={props.onButtonClick} />}
      {quickReplies.length > 0 && (
        <WidgetQuickReplies
          replies={quickReplies}
          fullWidthSingle
          style={{ padding: "0 12px 12px" }}
          onSelect={(index, event) => props.onSelectQuickReply?.(index, event)}
        />
      )}
    </>
  );
}

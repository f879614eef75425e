/*
 * Stacks a card's buttons and passes each press up with the button's key, or its index if it has
 * no key. A button marked `showMore` is left out of the loop and drawn after it, with its label
 * unshortened, and always reports its index.
 */
import type { MouseEvent } from "react";
import { useLocalize } from "../store/store-context";
import { shorten } from "../text/shorten";
import type { CardButtonProps } from "./card-buttons";
import { ButtonStack, CardButton } from "./card-parts";

const LABEL_LIMIT = 40;

interface ShowMoreButtonListProps {
  buttons: (CardButtonProps & { key?: string })[];
  compact?: boolean;
  isGuarded?: boolean;
  onButtonClick: (event: MouseEvent, keyOrIndex: string | number) => void;
}

/** A card's buttons. The one marked `showMore` comes last. */
export function ShowMoreButtonList({ buttons, compact, isGuarded, onButtonClick }: ShowMoreButtonListProps) {
  // `||` rather than `??`, so an empty text falls back too.
  const copied = useLocalize()("copied") || "Copied!";
  // It is -1 without such a button: then nothing is left out and no last button is drawn.
  const moreIndex = buttons.findIndex(({ showMore }) => showMore);
  return (
    <ButtonStack>
      {buttons.map(
        ({ key, text, type, value, href, target, variant, disabled }, index) =>
          index !== moreIndex && (
            <CardButton
              key={key ?? index}
              {...{ href, target, variant, disabled, compact }}
              {...(type === "copy" && {
                "data-qtro-action": "copy",
                "data-qtro-action-value": value,
                "data-qtro-action-success": copied,
              })}
              aria-disabled={isGuarded || undefined}
              onClick={(event) => onButtonClick(event, key ?? index)}
            >
              {shorten(text, LABEL_LIMIT)}
            </CardButton>
          ),
      )}
      {moreIndex !== -1 && (
        <CardButton data-variant="show-more" compact={compact} onClick={(event) => onButtonClick(event, moreIndex)}>
          {buttons[moreIndex]?.text}
        </CardButton>
      )}
    </ButtonStack>
  );
}

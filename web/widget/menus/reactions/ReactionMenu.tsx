/*
 * Renders the ring of emojis into the portal layer as a menu of radio items. It keeps no state:
 * position and size come from `layout`, the checked item from `currentReaction`, and picks and
 * keys go back through the callbacks.
 */
import styled from "@emotion/styled";
import type { KeyboardEvent, Ref } from "react";
import { createPortal } from "react-dom";
import { focusRing } from "../../elements/buttons";
import { useLayers } from "../../elements/LayerRoots";
import { BUTTON_RESET } from "../../elements/layout";
import { useLocalize } from "../../store/store-context";
import { EMOJI_RATIO } from "./reaction-animations";
import type { ReactionRingLayout } from "./reaction-ring-layout";

/**
 * Each emoji is also its bubble's React key and the value given to `onPick`, so none may occur
 * twice.
 */
export const REACTIONS = ["👍", "❤️", "😂", "😮", "😢", "👎"];

/**
 * It has no size of its own, as its bubbles are positioned absolutely; its `left` and `top` are
 * the ring's centre.
 */
const Ring = styled.div({ position: "absolute", outline: "none" });

/**
 * Hovering scales the inner span, so the button keeps its size and its animated transform.
 */
const BubbleButton = styled.button(BUTTON_RESET, ({ theme }) => ({
  position: "absolute",
  display: "grid",
  placeItems: "center",
  borderRadius: "50%",
  background: theme.colors.surface,
  boxShadow: `0 0 0 1px ${theme.colors.borderSubtle}, ${theme.boxShadow.xl}`,
  lineHeight: 1,
  '&[aria-checked="true"]': { boxShadow: `0 0 0 2px ${theme.colors.quickRepliesColor}, ${theme.boxShadow.xl}` },
  span: { transition: "scale 120ms" },
  "&:hover span": { scale: "1.2" },
  ...focusRing(theme, 1),
}));

interface ReactionMenuProps {
  ref: Ref<HTMLDivElement>;
  menuId: string;
  layout: ReactionRingLayout;
  /**
   * `null` leaves all bubbles unchecked.
   */
  currentReaction: string | null;
  onPick: (emoji: string) => void;
  onKeyDown: (event: KeyboardEvent) => void;
}

/** Every bubble starts at the ring's centre; the animations move it to its slot. */
export function ReactionMenu({
  menuId,
  layout: { center, bubbleSize },
  currentReaction,
  onPick,
  ...props
}: ReactionMenuProps) {
  const localize = useLocalize();
  // Nothing is rendered while there is no portal element.
  const { portal } = useLayers();
  // Puts the bubble's middle on the centre: a size of 40 gives -20 for `left` and `top`, so a
  // translation by a slot's x and y lands exactly on that slot. The emoji is then 22px.
  const box = { left: -bubbleSize / 2, top: -bubbleSize / 2, width: bubbleSize, height: bubbleSize };
  return (
    portal &&
    createPortal(
      <Ring
        id={menuId}
        role="menu"
        tabIndex={-1}
        aria-label={localize("add_reaction")}
        data-reaction-picker
        style={{ left: center.x, top: center.y }}
        {...props}
      >
        {REACTIONS.map((emoji) => (
          <BubbleButton
            key={emoji}
            type="button"
            role="menuitemradio"
            tabIndex={-1}
            aria-checked={emoji === currentReaction}
            aria-label={localize("react_with_reaction", { emoji })}
            style={box}
            onClick={() => onPick(emoji)}
          >
            <span data-reaction-bubble style={{ fontSize: bubbleSize * EMOJI_RATIO }}>
              {emoji}
            </span>
          </BubbleButton>
        ))}
      </Ring>,
      portal,
    )
  );
}

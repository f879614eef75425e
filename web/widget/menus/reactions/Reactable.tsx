/*
 * Wraps a message, shows its reaction on a trigger at the corner and opens the emoji ring from
 * there. A pick is kept in `pending` while the store sends it, and it hides the event's own
 * reaction until the request settles. A failed pick therefore undoes itself, and a notice tells
 * the customer. `useReactionPicker` runs the phases and supplies the layout, while this component
 * renders what they say.
 */
import styled from "@emotion/styled";
import { type ReactNode, useId, useState } from "react";
import { focusRing } from "../../elements/buttons";
import { EmojiIcon } from "../../elements/icons/widget-icons";
import { BUTTON_RESET } from "../../elements/layout";
import { addSystemNotice } from "../../store/customer-actions";
import type { WidgetEvent } from "../../store/records.types";
import { useLocalize, useWidgetStore } from "../../store/store-context";
import { ReactionMenu } from "./ReactionMenu";
import { LANDED_EMOJI_SIZE } from "./reaction-animations";
import { useReactionPicker } from "./use-reaction-picker";

/**
 * The trigger is placed against this frame and hangs 10px below it; the margin makes room for a
 * reaction that stays visible. The hover rule reaches only a direct child, which is the trigger.
 */
const Frame = styled.div<{ hasReaction: boolean }>(({ hasReaction }) => ({
  position: "relative",
  display: "flex",
  flexDirection: "column",
  alignItems: "inherit",
  maxWidth: "100%",
  marginBottom: hasReaction ? 8 : 0,
  "&:hover > [aria-haspopup]": { opacity: 1 },
}));

/**
 * `isHidden` changes only the opacity, so the trigger can still be reached with Tab, and the focus
 * makes it visible.
 */
const Trigger = styled.button<{ isHidden: boolean }>(BUTTON_RESET, ({ theme, isHidden }) => ({
  position: "absolute",
  zIndex: 1,
  bottom: -10,
  insetInlineEnd: theme.name === "modern" ? -28 : -12,
  display: "grid",
  placeItems: "center",
  width: 26,
  height: 26,
  borderRadius: "50%",
  background: theme.colors.surfaceDecorative,
  color: theme.colors.secondaryTextColor,
  boxShadow: `0 0 0 2px ${theme.colors.background}`,
  fontSize: LANDED_EMOJI_SIZE,
  lineHeight: 1,
  opacity: isHidden ? 0 : 1,
  transition: `opacity 0.2s ${theme.easings.swift} 0.2s`,
  "&:focus": { opacity: 1 },
  "&:disabled": { cursor: "default" },
  ...focusRing(theme, 1),
}));

interface ReactableProps {
  chatId: string;
  event: WidgetEvent;
  /** Without it, a reaction that is set still shows. */
  canReact: boolean;
  children: ReactNode;
}

/** Puts the reaction, or the button that picks one, at a message's corner. */
export function Reactable({ chatId, event, canReact, children }: ReactableProps) {
  const store = useWidgetStore();
  const localize = useLocalize();
  // Ties the trigger to its ring, which is rendered in a portal and so is no neighbour in the DOM.
  const menuId = useId();
  // The wrapper object keeps two cases apart: `undefined` means no request is under way, `{
  // reaction: null }` that a removal is.
  const [pending, setPending] = useState<{ reaction: string | null }>();
  const reaction = pending ? pending.reaction : (event.properties.reaction ?? null);

  const { state, triggerRef, menuRef, toggle, pick, onKeyDown } = useReactionPicker(reaction, (picked) => {
    // The object's identity marks the request. If a second pick follows while the first is on its
    // way, the first one's `finally` finds another object in `pending` and leaves it there.
    const request = { reaction: picked };
    setPending(request);
    store
      .requestUpdateEvent(chatId, event.id, { properties: request })
      .catch(() => addSystemNotice(store, localize("lost_connection")))
      .finally(() => setPending((latest) => (latest === request ? undefined : latest)));
  });
  // The picked emoji shows on the trigger once it has flown there.
  const shown = state.phase === "picking" && !state.isRemoval ? state.reactionAtOpen : reaction;

  // While a new emoji replaces 👍, the trigger goes on showing 👍 in the "picking" phase; a removal
  // empties it at once. Without `canReact` it is rendered only for a reaction that is set, and
  // disabled.
  return (
    <Frame hasReaction={shown !== null}>
      {children}
      {(canReact || shown) && (
        <Trigger
          ref={triggerRef}
          type="button"
          aria-label={[localize("add_reaction"), shown].filter(Boolean).join(" ")}
          aria-haspopup="menu"
          aria-expanded={state.phase === "open"}
          aria-controls={state.layout ? menuId : undefined}
          disabled={!canReact}
          isHidden={!shown && state.phase === "idle"}
          onClick={toggle}
        >
          <span>{shown ?? <EmojiIcon size={16} display="block" />}</span>
        </Trigger>
      )}
      {state.layout && (
        <ReactionMenu
          ref={menuRef}
          menuId={menuId}
          layout={state.layout}
          currentReaction={state.reactionAtOpen}
          onPick={pick}
          onKeyDown={onKeyDown}
        />
      )}
    </Frame>
  );
}

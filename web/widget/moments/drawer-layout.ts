/*
 * Turns the state of a Moment's drawer into the styles of its element. The caller keeps a
 * DrawerState through `momentDrawerReducer` and passes the styled div its `animationEnded` flag
 * along with the layout props. From these, `place` computes the box and `momentClipTransition` the
 * opening or closing animation. Changes of top and height glide just while `animationEnded` is
 * true, so collapsing doesn't compete with the opening animation.
 */
import { type CSSObject, keyframes, type Theme } from "@emotion/react";
import styled from "@emotion/styled";
import { REDUCED_MOTION } from "../elements/layout";
import type { MomentData } from "../store/views.types";

/**
 * The closing animation lasts this long, so an element removed earlier would be cut off midway.
 */
export const MOMENT_EXIT_MS = 200;
export const HEADER_HEIGHT = 52;
const MARGIN = 10;
/** A collapsed Moment is a bar under the chat's header. */
const COLLAPSED_TOP = 76;
const TAB_BAR_HEIGHT = 72;
const FOOTER_HEIGHT = 32;

export const INITIAL_DRAWER_STATE = { canBeShown: false, animationEnded: false, isAnimating: false, isExpanding: true };
type DrawerState = typeof INITIAL_DRAWER_STATE;

const DRAWER_CHANGES = {
  SET_CAN_BE_SHOWN: { canBeShown: true },
  RESET_COLLAPSED: { animationEnded: false },
  MAIN_TRANISTION_START: { isAnimating: true },
  MAIN_TRANISTION_END: { isAnimating: false, animationEnded: true },
  DRAWER_TRANSITION_END: { isExpanding: false },
} satisfies Record<string, Partial<DrawerState>>;

/**
 * An action overwrites the fields in its entry and keeps the rest. RESET_COLLAPSED, for instance,
 * clears `animationEnded` but leaves `isAnimating` as it was.
 */
export const momentDrawerReducer = (state: DrawerState, action: keyof typeof DRAWER_CHANGES): DrawerState => ({
  ...state,
  ...DRAWER_CHANGES[action],
});

/** The drawer grows out of the button that opened it, and shrinks back into it. */
function momentClipTransition(theme: Theme, isLeaving: boolean, origin: MomentData["triggeredTarget"]): string {
  const { x, y, height } = origin ?? { x: 50, y: 200, width: 200, height: 50 };
  // Without an origin, a window 800px high gives 800 - 100 - 200 - 50 = 450, so the clip is
  // inset(200px 50px 450px round 16px).
  const clipped = `inset(${y}px ${x}px ${window.innerHeight - 100 - y - height}px round 16px)`;
  const open = "inset(0 round 16px)";
  // `forwards` holds the last frame, clipped and transparent. Without it the drawer would flash
  // back to full size between the animation's end and its removal.
  return isLeaving
    ? `${keyframes({ from: { clipPath: open }, to: { clipPath: clipped, opacity: 0 } })} ${MOMENT_EXIT_MS}ms ${theme.easings.quick} forwards`
    : `${keyframes({ from: { clipPath: clipped }, to: { clipPath: open } })} 400ms ${theme.easings.quick}`;
}

interface DrawerLayoutProps extends Pick<MomentData, "displayMode" | "isCollapsed" | "triggeredTarget"> {
  animationEnded: boolean;
  areTabsVisible: boolean;
  isFooterHidden: boolean;
  isLeaving: boolean;
  mobile: boolean;
}

function place({ displayMode, isCollapsed, areTabsVisible, isFooterHidden, mobile }: DrawerLayoutProps): CSSObject {
  if (displayMode === "ecommerce") {
    return {
      inset: mobile ? "auto 0 8px" : 0,
      width: `min(100% - ${mobile ? 16 : 32}px, 420px)`,
      height: "min(80%, 720px)",
      margin: "auto",
    };
  }
  // With tabs and footer this is 72 + 32 = 104, so an expanded drawer is 100% - 114px high.
  // Without tabs it is 10, which leaves equal margins above and below.
  const bottom = areTabsVisible ? TAB_BAR_HEIGHT + (isFooterHidden ? 0 : FOOTER_HEIGHT) : MARGIN;
  return {
    insetInline: MARGIN,
    top: isCollapsed ? COLLAPSED_TOP : MARGIN,
    height: isCollapsed ? HEADER_HEIGHT : `calc(100% - ${MARGIN + bottom}px)`,
  };
}

export const MomentDrawerLayout = styled.div<DrawerLayoutProps>(({ theme, ...props }) => ({
  ...theme.typography.basic,
  ...place(props),
  position: "absolute",
  zIndex: 1500,
  display: "flex",
  flexDirection: "column",
  maxHeight: "100%",
  overflow: "clip",
  borderRadius: theme.borderRadius.xl,
  outline: "none",
  color: theme.colors.primaryTextColor,
  boxShadow: `0 0 0 1px ${theme.colors.borderSubtle}, ${theme.boxShadow.xl}`,
  animation: momentClipTransition(theme, props.isLeaving, props.triggeredTarget),
  transition: props.animationEnded
    ? `top 300ms ${theme.easings.quick}, height 300ms ${theme.easings.quick}`
    : undefined,
  [REDUCED_MOTION]: { animationDuration: "1ms", transition: "none" },
}));

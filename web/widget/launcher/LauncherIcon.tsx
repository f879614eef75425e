/*
 * Draws the icon of the launcher in one of two looks. With pallastrix as the default widget and no
 * bot it is a bubble with a glyph; in the other cases it is the chat bubble icon, which smiles if
 * there is a bot. Both take their two colours from the theme and change while hovered.
 */
import { useTheme } from "@emotion/react";
import styled from "@emotion/styled";
import { ChatBubbleIcon } from "../elements/icons/ChatBubbleIcon";
import { TypingDots } from "../elements/TypingDots";
import { isFeatureEnabled } from "../store/conditions";
import { useWidgetSelector } from "../store/store-context";
import type { MinimizedView } from "../store/views.types";

/**
 * The two looks read different props: `small` and `showRecommendationsIcon` matter only to the
 * glyph bubble, `mobileBubble` only to the chat bubble. A caller that can't know the look passes
 * both sizes.
 */
interface LauncherIconProps {
  hoverState?: MinimizedView["bubbleHoverState"];
  mobileBubble?: boolean;
  small?: boolean;
  showRecommendationsIcon?: boolean;
}

/**
 * The children share one grid cell, so they are centred on each other and later ones cover earlier
 * ones.
 */
const Stack = styled.span({ display: "grid", placeItems: "center", "& > *": { gridArea: "1 / 1" } });

const BUBBLE = "M14 0h30a14 14 0 0 1 14 14v34.4c0 3-3.6 4.5-5.7 2.4L45.5 44H14A14 14 0 0 1 0 30V14A14 14 0 0 1 14 0Z";
/**
 * Drawn as a stroke. The last segment is only 0.1 long, but round caps and a stroke width of 5.5
 * make it the dot.
 */
const QUESTION_MARK = "M22 17a7 7 0 1 1 10.5 6c-2.3 1.4-3.5 2.2-3.5 4.5M29 35.5v.1";
const RECOMMENDATIONS = "m29 8 3.8 10.2L43 22l-10.2 3.8L29 36l-3.8-10.2L15 22l10.2-3.8Z";

/**
 * On hover a third shape, a smaller bubble in the background colour, covers the glyph and leaves a
 * rim of the icon colour.
 */
export function PallastrixLauncherIcon({
  hoverState,
  small = false,
  showRecommendationsIcon = false,
}: LauncherIconProps) {
  const { minimizedIcon, minimizedBackground } = useTheme().colors;
  const size = small ? 24 : 30;
  // The lower box makes the glyph smaller than its bubble. At full size the bubble is scaled by
  // 30/58, about 0.52, and the glyph by 24/52, about 0.46, since an SVG keeps its proportions by
  // default.
  const glyphSize = { width: size, height: small ? 20 : 24 };
  // The shapes share one coordinate system, so width and height alone set their scale.
  const grid = { viewBox: "0 0 58 52" };
  return (
    <Stack>
      <svg {...grid} aria-hidden="true" width={size} height={size}>
        <path d={BUBBLE} fill={minimizedIcon} />
      </svg>
      <svg {...grid} {...glyphSize} aria-hidden="true">
        {showRecommendationsIcon ? (
          <path d={RECOMMENDATIONS} fill={minimizedBackground} />
        ) : (
          <path d={QUESTION_MARK} fill="none" stroke={minimizedBackground} strokeWidth={5.5} strokeLinecap="round" />
        )}
      </svg>
      {hoverState === "in" && (
        <svg {...grid} aria-hidden="true" width={small ? 20 : 22} height={small ? 16 : 18}>
          <path d={BUBBLE} fill={minimizedBackground} />
        </svg>
      )}
    </Stack>
  );
}

export function LauncherIcon(props: LauncherIconProps) {
  const { minimizedIcon, minimizedBackground } = useTheme().colors;
  const { hasBot, isHomeScreenMode } = useWidgetSelector((store) => ({
    hasBot: isFeatureEnabled(store, "mirroweIntegration"),
    isHomeScreenMode: store.getApplicationState("defaultWidget") === "pallastrix",
  }));
  // The bot takes precedence: with one, even the home screen mode gets the chat bubble.
  if (isHomeScreenMode && !hasBot) return <PallastrixLauncherIcon {...props} />;

  const { hoverState, mobileBubble = false } = props;
  // The dots are mounted only while hovered and run once, so each new hover plays them again.
  const isHovered = hoverState === "in";
  return (
    <Stack>
      <ChatBubbleIcon
        size={mobileBubble ? 24 : 32}
        color={minimizedIcon}
        backgroundColor={minimizedBackground}
        filled={isHovered}
        smile={hasBot}
      />
      {isHovered && (
        <TypingDots
          width={mobileBubble ? "14px" : "18px"}
          animationDuration={1}
          animationIterationCount={1}
          color={minimizedBackground}
          style={{ position: "relative", top: -1 }}
        />
      )}
    </Stack>
  );
}

/*
 * Paints the background behind the widget's header as a plain colour, a picture or a gradient, and
 * tells other components which text colour reads on it. The gradient's colours come from
 * `gradientStops`, which `Gradient` and `getHeaderTextColor` share so that text and background
 * stay matched. An image that fails to load changes the type in the store to "gradient", and both
 * follow from there.
 */
import { type Theme, useTheme } from "@emotion/react";
import styled from "@emotion/styled";
import { colord } from "colord";
import { useEffect, useId } from "react";
import { useWidgetStore } from "../../store/store-context";
import { getReadableTextColor, withAlpha } from "../../theme/colors";
import { DEFAULT_CTA_COLOR } from "../../theme/palette";

const Layer = styled.div({
  position: "absolute",
  inset: 0,
  overflow: "hidden",
  backgroundPosition: "center",
  backgroundSize: "cover",
});

/** Where the top, middle and bottom stops lie, in per cent. */
const STOP_POSITIONS = { light: [0, 45, 100], dark: [0, 40, 100] };

/** The tints of the three circles that decorate the gradient for these colours. */
const PICTURES: Record<string, string[]> = {
  [`light ${DEFAULT_CTA_COLOR}`]: ["#00A3FF", "#5B3DF5", "#0047CC"],
  [`dark ${DEFAULT_CTA_COLOR}`]: ["#0077C2", "#4B2FD6", "#003399"],
};
/**
 * Paired with the tints by index, in units of the 360 by 360 view box. A negative y puts a centre
 * above the visible edge.
 */
const CIRCLE_CENTERS = [
  [350, 30],
  [10, -20],
  [200, -70],
];

/**
 * The first two stops are equal, so the colour stays flat down to the middle position, 45% in
 * light and 40% in dark, and then runs into the background. The glow is the same colour with its
 * hue turned by 20 degrees, fading from 0.7 to 0.
 */
function gradientStops({ variant, colors: { cta, background } }: Theme) {
  const base = variant === "dark" ? colord(cta).mix(background, 0.35) : colord(cta);
  const stops = [base.toHex(), base.toHex(), background];
  const glow = base.rotate(variant === "dark" ? 20 : -20).toHex();
  return { stops, overlayStops: [withAlpha(glow, 0.7), withAlpha(glow, 0.2), withAlpha(glow, 0)] };
}

/** The colour in which text reads on that background. */
export function getHeaderTextColor(theme: Theme, backgroundType: string | undefined): string {
  if (backgroundType === "image") return theme.colors.grayscale[0];
  if (backgroundType === "solid") return theme.colors.ctaText;
  // The middle stop stands for the whole gradient. An unset type ends here too, as it does in
  // `HeaderBackground`.
  return getReadableTextColor(gradientStops(theme).stops[1] ?? theme.colors.cta);
}

function Circles({ tints }: { tints: string[] }) {
  // `url(#…)` looks ids up in the whole document, so each instance needs ids of its own.
  const id = useId();
  const { variant, colors } = useTheme();
  return (
    <svg viewBox="0 0 360 360" width="100%" height="100%" preserveAspectRatio="xMidYMin slice" aria-hidden>
      {tints.map((tint, index) => (
        <g key={tint}>
          <linearGradient id={`${id}${index}`} x2="0" y2="1">
            <stop offset="0.4" stopColor={tint} stopOpacity="0.7" />
            <stop
              offset="1"
              stopColor={variant === "dark" ? tint : colors.surface}
              stopOpacity={variant === "dark" ? 0 : 0.04}
            />
          </linearGradient>
          <circle
            cx={CIRCLE_CENTERS[index]?.[0]}
            cy={CIRCLE_CENTERS[index]?.[1]}
            r="172.5"
            fill={`url(#${id}${index})`}
          />
        </g>
      ))}
    </svg>
  );
}

function Gradient() {
  const theme = useTheme();
  const { stops, overlayStops } = gradientStops(theme);
  const gradient = (angle: number, colors: string[]) =>
    `linear-gradient(${angle}deg, ${colors.map((color, index) => `${color} ${STOP_POSITIONS[theme.variant][index]}%`).join(", ")})`;
  // Colours are compared as text, hence the upper case. Any colour without a picture gets the
  // plain sheen below.
  const tints = PICTURES[`${theme.variant} ${theme.colors.cta.toUpperCase()}`];
  // Asking for the readable colour on the text colour gives its opposite, so the sheen doesn't eat
  // into the text's contrast.
  const awayFromText = getReadableTextColor(getHeaderTextColor(theme, "gradient"));
  return (
    <Layer
      style={{
        backgroundImage: `${gradient(200, overlayStops)}, ${gradient(180, stops)}`,
        maskImage: "linear-gradient(black 65%, transparent)",
      }}
    >
      {tints ? (
        <Circles tints={tints} />
      ) : (
        <Layer style={{ backgroundImage: `linear-gradient(${withAlpha(awayFromText, 0.12)}, transparent 60%)` }} />
      )}
    </Layer>
  );
}

export function HeaderBackground({
  backgroundImage,
  backgroundType,
}: {
  backgroundImage?: string;
  backgroundType?: string;
}) {
  const store = useWidgetStore();
  const { colors } = useTheme();

  // A CSS background reports no load failure, so a separate image object loads the same URL to
  // detect one. The cleanup detaches the handler, or a late failure of a replaced image would
  // discard its successor.
  useEffect(() => {
    if (backgroundType !== "image" || !backgroundImage || store.getApplicationState("isPreview")) return;
    const image = new Image();
    image.onerror = () =>
      store.setApplicationState({ header: { ...store.getApplicationState("header"), backgroundType: "gradient" } });
    image.src = backgroundImage;
    return () => {
      image.onerror = null;
    };
  }, [store, backgroundImage, backgroundType]);

  if (backgroundType === "solid") return <Layer style={{ background: colors.cta }} />;
  if (backgroundType !== "image") return <Gradient />;
  // `JSON.stringify` quotes the URL, so spaces or brackets in it don't end the CSS value. The
  // layer on top darkens the upper 55% evenly for the text and then blends into the background.
  return (
    <Layer style={{ backgroundImage: backgroundImage && `url(${JSON.stringify(backgroundImage)})` }}>
      <Layer style={{ backgroundImage: `linear-gradient(rgba(0, 0, 0, 0.55) 55%, ${colors.background})` }} />
    </Layer>
  );
}

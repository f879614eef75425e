/**
 * Holds the measures that don't depend on the theme, as CSS values under property names without
 * the leading "--". Spacing is computed from these steps at 4px each, and the name drops the
 * decimal point: 0.5 gives `spacing-05` with "2px", 2 gives `spacing-2` with "8px", and 0 gives a
 * plain "0". Layout widths refer with `var` to the sizes in `plainMeasures`, so those must reach
 * the style sheet too. `stillMotion` takes its names from the duration and delay tables, so an
 * entry added there is stilled without further work, while other motion properties have to be
 * listed by hand.
 */
const steps = [0, 0.5, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 14, 16, 18, 20, 24];

/** The properties that both themes share, by the token table that names them. */
export const measures = {
  SpacingToken: {
    ...Object.fromEntries(
      steps.map((step) => [`spacing-${String(step).replace(".", "")}`, step ? `${step * 4}px` : "0"]),
    ),
    "vertical-form-spacer-md": "var(--spacing-5)",
  },
  LayoutToken: {
    "layout-article-sm": "var(--size-xs)",
    "layout-form-sm": "var(--size-xs)",
    "layout-form-md": "var(--size-sm)",
    "layout-form-lg": "var(--size-md)",
    "layout-base": "var(--size-lg)",
    "layout-dashboard": "var(--size-lg)",
    "layout-marketplace": "var(--size-lg)",
    "layout-wide": "var(--size-full)",
    "layout-table-col-title-min": "var(--width-table-col-title-min)",
  },
  DurationToken: {
    "transition-duration-fast-05": "50ms",
    "transition-duration-fast-1": "0.1s",
    "transition-duration-fast-2": "0.2s",
    "transition-duration-moderate-1": "0.3s",
    "transition-duration-moderate-2": "0.5s",
    "transition-duration-slow-1": "1s",
    "transition-duration-slow-2": "1.5s",
  },
  EasingToken: {
    "transition-function-global": "ease-out",
    "transition-function-hover": "var(--transition-function-global)",
    "transition-function-expand": "var(--transition-function-global)",
    "transition-function-progress": "var(--transition-function-global)",
  },
  DelayToken: {
    "delay-instant": "50ms",
    "delay-fast-1": "0.1s",
    "delay-fast-2": "0.2s",
    "delay-moderate": "0.4s",
    "delay-slow": "0.8s",
  },
} satisfies Record<string, Record<string, string>>;

/** The prefix that a table's CSS names share and its keys omit. */
export const sharedPrefixes: Record<keyof typeof measures, string> = {
  SpacingToken: "",
  LayoutToken: "layout-",
  DurationToken: "transition-duration-",
  EasingToken: "transition-function-",
  DelayToken: "delay-",
};

/** Properties that only style sheets use. */
export const plainMeasures = {
  "size-xs": "640px",
  "size-sm": "800px",
  "size-md": "960px",
  "size-lg": "1200px",
  "size-xl": "1400px",
  "size-full": "100%",
  "width-table-col-title-min": "300",
  "width-side-panel-min": "280px",
  "width-side-panel-medium": "320px",
  "width-side-panel-large": "360px",
  "width-side-panel-max": "380px",
  "width-side-panel-collapsed": "52px",

  "grid-gutter-sm": "16px",
  "grid-gutter-md": "20px",
  "grid-gutter-lg": "24px",
  "grid-gutter-xl": "24px",
  "grid-gutter-2xl": "32px",
  "grid-margin-sm": "16px",
  "grid-margin-md": "24px",
  "grid-margin-lg": "32px",
  "grid-margin-xl": "32px",
  "grid-margin-2xl": "40px",

  "radius-0": "0",
  "radius-1": "4px",
  "radius-2": "6px",
  "radius-3": "8px",
  "radius-4": "16px",
  "radius-full": "9999px",
  "uifoundation-radius-bar": "2px",

  "stacking-context-global-toast": "11000",
  "stacking-context-modal": "10000",
  "stacking-context-tooltip": "3000",
  "stacking-context-dropdown": "2000",
  "stacking-context-popover": "1000",
  "stacking-context-floating": "500",

  "transition-initial-fade-in-opacity": "0",
  "transition-initial-fade-in-scale": "0.8",
  "press-inset": "1.3",
  "press-scale-min": "0.9",
  "press-scale-default": "0.975",
  "press-motion": "1",
};

/** The values of the motion properties under reduced motion. */
export const stillMotion = {
  ...Object.fromEntries(Object.keys({ ...measures.DurationToken, ...measures.DelayToken }).map((name) => [name, "0s"])),
  "transition-initial-fade-in-opacity": "1",
  "transition-initial-fade-in-scale": "1",
  "press-motion": "0",
  "press-scale-default": "1",
};

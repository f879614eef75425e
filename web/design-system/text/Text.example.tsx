/*
 * Shows one sentence in the sizes, weights, decorations and colours of Text. Each example varies
 * its props around the same words, so differences on screen come from the props. The examples hold
 * no state.
 */
import { Text } from "./Text";

const SENTENCE = "The parcel left our warehouse this morning.";

export function Sizes() {
  return (["lg", "md", "sm", "xs"] as const).map((size) => (
    <Text key={size} as="p" size={size} style={{ margin: "0 0 8px" }}>
      {SENTENCE}
    </Text>
  ));
}

export function Weights() {
  return (
    <>
      <Text as="div">{SENTENCE}</Text>
      <Text as="div" semiBold>
        {SENTENCE}
      </Text>
      <Text as="div" bold>
        {SENTENCE}
      </Text>
    </>
  );
}

/**
 * Underline and strike appear alone and then together, since a later `text-decoration` in CSS
 * replaces an earlier one unless both are set in one.
 */
export function Decorations() {
  return (
    <>
      <Text as="div" underline>
        {SENTENCE}
      </Text>
      <Text as="div" strike>
        {SENTENCE}
      </Text>
      <Text as="div" underline strike>
        {SENTENCE}
      </Text>
      <Text as="div" uppercase size="xs">
        {SENTENCE}
      </Text>
    </>
  );
}

/**
 * Each name completes a CSS variable, so "info" becomes `var(--content-basic-info)`. A name added
 * here needs a variable of that form in the theme, or the text gets no colour of its own.
 */
export function Colors() {
  return ["primary", "secondary", "negative", "positive", "warning", "info", "purple"].map((name) => (
    <Text key={name} as="div" customColor={`var(--content-basic-${name})`}>
      {SENTENCE}
    </Text>
  ));
}

/*
 * Draws the message textarea and fits its height to its text, from one line up to six, after which
 * it scrolls. fitToText writes padding and height straight onto the element, outside React's
 * props, and takes the room for the buttons from getFieldPadding. Presses on iOS devices get a
 * focus routine of their own, which moves the field away for a moment.
 */
import { useTheme } from "@emotion/react";
import styled from "@emotion/styled";
import { type ComponentProps, type MouseEvent, type RefObject, useLayoutEffect } from "react";
import { useWidthChange } from "../../elements/behavior/effects";
import { REDUCED_MOTION } from "../../elements/layout";
import { isFullViewportEnabled } from "../../store/conditions";
import { useApplicationState, useWidgetSelector } from "../../store/store-context";
import { shiftColor } from "../../theme/colors";
import { getFieldPadding } from "./field-padding";

/**
 * Serves both as the CSS line height and as the divisor that turns a measured height into lines,
 * so the two can't drift apart.
 */
const LINE_HEIGHT = 20;
const MAX_LINES = 6;

const Textarea = styled.textarea(({ theme: { colors, ...theme } }) => ({
  display: "block",
  boxSizing: "border-box",
  width: "100%",
  margin: 0,
  font: "inherit",
  ...theme.typography.input,
  lineHeight: `${LINE_HEIGHT}px`,
  overflowY: "auto",
  scrollbarWidth: "none",
  resize: "none",
  outline: "none",
  border: `1px solid ${colors.borderSubtle}`,
  borderRadius: theme.borderRadius.xxl,
  background: shiftColor(colors.surface, 0.01, 0.3),
  color: colors.primaryTextColor,
  boxShadow: theme.boxShadow.lg,
  transition: "background 0.15s, border-color 0.15s, color 0.15s",
  "&:focus": { background: colors.surface, borderColor: colors.quickRepliesColor },
  "&:disabled": { background: colors.disabled, color: colors.tertiaryTextColor, cursor: "not-allowed" },
  "&::placeholder": { ...theme.typography.placeholder, color: colors.secondaryTextColor, opacity: 1 },
  [REDUCED_MOTION]: { transition: "none" },
}));

/** iOS scrolls the host page to a field that takes the focus, unless the field is far out of view at that moment. */
function useFocusOnPress() {
  const isAffected = useApplicationState("mobile") && /iPad|iPhone/.test(navigator.userAgent);
  return (event: MouseEvent<HTMLTextAreaElement>) => {
    const field = event.currentTarget;
    // A field that already has the focus keeps the normal press, which places the caret.
    if (!isAffected || field.disabled || field.matches(":focus")) return;
    // Stops the browser from focusing the field by itself, so that the focus comes only after the
    // move below.
    event.preventDefault();
    Object.assign(field.style, { transition: "none", transform: "translateY(-10000px)" });
    field.focus();
    // The field returns in the next frame, and its transitions a frame later, so they stay off
    // while it is put back.
    requestAnimationFrame(() => {
      field.style.transform = "";
      requestAnimationFrame(() => field.style.removeProperty("transition"));
    });
  };
}

interface ComposerFieldProps extends ComponentProps<"textarea"> {
  /**
   * Has to be a ref object and not a callback, because fitToText reads the element from it.
   */
  ref: RefObject<HTMLTextAreaElement | null>;
  leftButtons: number;
  rightButtons: number;
}

/** A text field with room for its buttons, which grows with its text. */
export function ComposerField({ leftButtons, rightButtons, ...props }: ComposerFieldProps) {
  const theme = useTheme();
  const layout = { leftButtons, rightButtons, theme, isFullViewportEnabled: useWidgetSelector(isFullViewportEnabled) };

  // Whether the text fits one line is always measured beside the buttons, or the two layouts would alternate.
  function fitToText() {
    const field = props.ref.current;
    const frame = field?.parentElement;
    if (!field || !frame) return;
    // Measuring collapses the field. The list above must not grow meanwhile, which would scroll it up.
    frame.style.minHeight = `${frame.offsetHeight}px`;
    // Applies one of the two paddings, collapses the field so that scrollHeight reports the text
    // and not the old height, then sets the final height and returns the line count.
    const countLines = (isMultiline: boolean) => {
      const [top, end, bottom, start] = getFieldPadding({ ...layout, isMultiline });
      Object.assign(field.style, {
        paddingBlock: `${top}px ${bottom}px`,
        paddingInline: `${start}px ${end}px`,
        height: "0",
      });
      // scrollHeight includes the padding but not the border. With 14px above and below, 68px
      // gives (68 - 28) / 20 = 2 lines. An empty field counts as one line unmeasured, so a long
      // placeholder can't make it taller.
      const lines = field.value ? Math.round((field.scrollHeight - top - bottom) / LINE_HEIGHT) : 1;
      // The extra 2 is the top and bottom border, which border-box includes in the height. Two
      // lines with paddings of 14 and 46 come to 40 + 60 + 2 = 102px.
      field.style.height = `${Math.min(lines, MAX_LINES) * LINE_HEIGHT + top + bottom + 2}px`;
      field.style.scrollPaddingBottom = `${bottom}px`;
      return lines;
    };
    // The second pass has wider lines, so its count may drop back to one. The multiline padding
    // stays even then, since only the first pass chooses the layout.
    if (countLines(false) > 1) countLines(true);
    frame.style.minHeight = "";
  }
  // Without a dependency list this runs after every render, and before the browser paints, so a
  // new draft never shows at the old height.
  useLayoutEffect(fitToText);
  useWidthChange(props.ref, fitToText);

  return <Textarea rows={1} onMouseDown={useFocusOnPress()} {...props} />;
}

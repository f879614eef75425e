/*
 * Styles the launcher's message form: a pill-shaped frame, a text field without any look of its
 * own, and a round submit button. The field drops its outline, so the frame draws the focus ring
 * for it through `:has(input:focus)`. Colours and typography come from the Emotion theme.
 */
import styled from "@emotion/styled";
import { SendIcon } from "../../elements/icons/widget-icons";
import { BUTTON_RESET } from "../../elements/layout";
import { useLocalize } from "../../store/store-context";

/**
 * A plain form is 46 pixels high with a margin of 8, any other 50 with none. The radius of 25 is
 * at least half of either height, which keeps the ends fully round.
 */
export const InputForm = styled.form<{ plain: boolean }>(({ theme, plain }) => ({
  display: "flex",
  flex: "none",
  alignItems: "center",
  gap: 6,
  boxSizing: "border-box",
  height: plain ? 46 : 50,
  margin: plain ? 8 : 0,
  paddingInline: plain ? "14px 6px" : "18px 8px",
  overflow: "hidden",
  borderRadius: 25,
  background: plain ? theme.colors.surfaceVariant : undefined,
  cursor: "text",
  ":has(input:focus)": { boxShadow: `inset 0 0 0 1px ${theme.colors.quickRepliesColor}` },
}));

/**
 * `minWidth: 0` lets the field shrink below its natural width, so that the button, which never
 * shrinks, still fits in a narrow form.
 */
export const BareInput = styled.input(({ theme }) => ({
  width: "100%",
  minWidth: 0,
  height: 40,
  padding: 0,
  border: 0,
  outline: 0,
  background: "none",
  color: theme.colors.primaryTextColor,
  fontFamily: "inherit",
  ...theme.typography.input,
  "::placeholder": { color: theme.colors.secondaryTextColor, opacity: 1 },
}));

const RoundSubmit = styled.button(BUTTON_RESET, ({ theme }) => ({
  display: "grid",
  flex: "none",
  placeItems: "center",
  width: 34,
  height: 34,
  borderRadius: "50%",
  background: theme.colors.cta,
  color: theme.colors.ctaText,
  transition: "background 150ms",
  ":disabled": { background: theme.colors.surfaceInteractive, color: theme.colors.tertiaryTextColor },
}));

/** With `needsText` the host page enables the button as the visitor types, ahead of the next markup. */
export function SendButton({ disabled, needsText }: { disabled: boolean; needsText: boolean }) {
  const localize = useLocalize();
  return (
    <RoundSubmit
      type="submit"
      aria-label={localize("send_message")}
      disabled={disabled}
      data-qtro-prop={needsText ? "disabled:!messageInput" : undefined}
    >
      <SendIcon />
    </RoundSubmit>
  );
}

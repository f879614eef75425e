import { css, type Theme } from "@emotion/react";
import styled from "@emotion/styled";
import type { ComponentProps, MouseEvent } from "react";
import { MarkdownTemplate } from "../../text/MarkdownTemplate";

export interface FieldProps {
  name: string;
  /** Markdown. */
  label?: string;
  required?: boolean;
}

export const Field = styled.div({ display: "flex", flexDirection: "column", gap: 6, minWidth: 0 });

export const FieldList = styled.div({ display: "flex", flexDirection: "column", gap: 14 });

export const Label = styled.label(({ theme }) => ({
  color: theme.colors.primaryTextColor,
  fontSize: 14,
  fontWeight: 500,
  lineHeight: "20px",
  overflowWrap: "anywhere",
}));

export const Information = styled.div(({ theme }) => ({
  color: theme.colors.primaryTextColor,
  fontSize: 14,
  lineHeight: "20px",
  overflowWrap: "anywhere",
  whiteSpace: "pre-line",
  a: { color: "inherit" },
}));

const RequiredMark = styled.span(({ theme }) => ({ marginInlineStart: 3, color: theme.colors.error }));

interface FieldLabelProps extends Omit<FieldProps, "name"> {
  id?: string;
  /** Without it the label names a group, through its id. */
  htmlFor?: string;
}

export function FieldLabel({ label, required, ...props }: FieldLabelProps) {
  if (!label) return null;
  return (
    <Label as={props.htmlFor ? "label" : "div"} {...props}>
      <MarkdownTemplate template={label} preserveLists />
      {required && <RequiredMark aria-hidden>*</RequiredMark>}
    </Label>
  );
}

const ErrorText = styled.div(({ theme }) => ({
  color: theme.colors.error,
  fontSize: 12,
  lineHeight: "16px",
  overflowWrap: "anywhere",
  ":empty": { display: "none" },
}));

export function FieldError(props: ComponentProps<typeof ErrorText>) {
  return <ErrorText role="alert" {...props} />;
}

export const focusOutline = (theme: Theme) => ({ outline: `2px solid ${theme.colors.focusRing}`, outlineOffset: 2 });

export const inputStyles = ({ theme }: { theme: Theme }) =>
  css({
    boxSizing: "border-box",
    width: "100%",
    minWidth: 0,
    height: 44,
    margin: 0,
    padding: "0 12px",
    border: `1px solid ${theme.colors.border}`,
    borderRadius: 10,
    background: theme.colors.surface,
    color: theme.colors.primaryTextColor,
    colorScheme: theme.variant,
    fontFamily: "inherit",
    ...theme.typography.input,
    "::placeholder": { color: theme.colors.secondaryTextColor, opacity: 1 },
    "&[aria-invalid=true]": { borderColor: theme.colors.error },
    ":focus": { outline: `2px solid ${theme.colors.quickRepliesColor}`, outlineOffset: -1 },
  });

export const Input = styled.input(inputStyles);

/**
 * For the `mousedown` of options and buttons. Were the focus to leave a field of the form, its error would appear and
 * move the control away from under the pointer before the click is complete.
 */
export function keepFocus(event: MouseEvent) {
  if (event.currentTarget.closest("form")?.contains(document.activeElement)) event.preventDefault();
}

/** A native radio or checkbox, invisible and laid over its drawn form, which follows it in the markup. */
export const CoveringInput = styled.input({
  position: "absolute",
  zIndex: 1,
  inset: 0,
  width: "100%",
  height: "100%",
  margin: 0,
  opacity: 0,
  cursor: "pointer",
});

/*
 * Renders a wrapping row of pill buttons, one for each reply, and reports which was pressed. The
 * inner group hands its select handler to the pills through a context, and each pill calls it with
 * its own string value. The widget's variant uses the reply's index as that value and turns it
 * back into a number, behind a press guard, for its caller.
 */
import type { Theme } from "@emotion/react";
import styled from "@emotion/styled";
import { type ComponentProps, createContext, type MouseEvent, type ReactNode, use } from "react";
import { focusRing } from "../elements/buttons";
import { kitElement, TEXT_WRAP } from "../elements/kit-element";
import { BUTTON_RESET } from "../elements/layout";
import type { RichButton } from "../store/records.types";
import { shorten } from "../text/shorten";
import { DEFAULT_CTA_COLOR } from "../theme/palette";
import { toButtonProps } from "./card-buttons";
import { Pressable, usePressGuard } from "./card-parts";

const SINGLE_LINE_LIMIT = 32;

/**
 * Null outside a group; a pill there takes presses without effect.
 */
const SelectContext = createContext<((value: string, event: MouseEvent) => void) | null>(null);

const Group = kitElement("div", { displayName: "QuickReplies" })<{ centered: boolean }>(({ centered }) => ({
  display: "flex",
  flexWrap: "wrap",
  justifyContent: centered ? "center" : undefined,
  gap: 6,
  minWidth: 0,
}));

/**
 * Upper case is applied to `cta` and `background` alone, so the values they are compared with have
 * to be in upper case to match. One difference is enough for the pills to get a border in their
 * text color.
 */
const hasCustomColors = ({ colors }: Theme) =>
  colors.cta.toUpperCase() !== DEFAULT_CTA_COLOR || colors.background.toUpperCase() !== colors.chatBackground;

const Pill = styled(Pressable)(BUTTON_RESET, TEXT_WRAP, ({ theme }) => {
  const { quickRepliesColor, cta, ctaText, surface, borderSubtle } = theme.colors;
  return {
    ...theme.typography.basic,
    boxSizing: "border-box",
    maxWidth: "100%",
    padding: "7px 14px",
    // Only on the default background is the subtle border sure to show.
    border: `1px solid ${hasCustomColors(theme) ? quickRepliesColor : borderSubtle}`,
    borderRadius: 18,
    background: surface,
    color: quickRepliesColor,
    fontWeight: 500,
    textAlign: "center",
    textDecoration: "none",
    transition: "background 150ms, color 150ms, border-color 150ms",
    "&:hover:not(:disabled)": { borderColor: cta, background: cta, color: ctaText },
    "&:disabled": { opacity: 0.5, cursor: "not-allowed" },
    "[data-full-width] > &:only-child": { flex: 1 },
    ...focusRing(theme, 1),
  };
});

function QuickReply({ value, ...props }: Omit<ComponentProps<typeof Pressable>, "onClick"> & { value: string }) {
  const select = use(SelectContext);
  return <Pill {...props} value={value} onClick={(event) => select?.(value, event)} />;
}

interface QuickRepliesProps extends Omit<ComponentProps<"div">, "onSelect"> {
  replies?: string[];
  children?: ReactNode;
  onSelect: (value: string, event: MouseEvent) => void;
  centered?: boolean;
}

/**
 * `children` win over `replies`. Plain replies serve as their own React keys, so they must be
 * distinct.
 */
function QuickReplies({ replies, children, onSelect, centered = false, ...props }: QuickRepliesProps) {
  return (
    <Group role="group" centered={centered} {...props}>
      <SelectContext value={onSelect}>
        {children ??
          replies?.map((reply) => (
            <QuickReply key={reply} value={reply}>
              {reply}
            </QuickReply>
          ))}
      </SelectContext>
    </Group>
  );
}

interface WidgetQuickRepliesProps extends Omit<QuickRepliesProps, "replies" | "children" | "onSelect"> {
  replies: RichButton[];
  onSelect: (index: number, event: MouseEvent) => void;
  disabled?: boolean;
  multiline?: boolean;
  fullWidthSingle?: boolean;
}

/**
 * Two replies with the same text stay distinct, since the value is the index: a press on the
 * second passes "1" to the context and 1 to `onSelect`. A link reply whose address is refused is
 * disabled by itself, even if `disabled` is not set.
 */
export function WidgetQuickReplies({
  replies,
  onSelect,
  disabled,
  multiline = false,
  fullWidthSingle = false,
  ...props
}: WidgetQuickRepliesProps) {
  const [, guard] = usePressGuard();
  // `|| undefined` drops the attribute when it is off: React would write `false` as the string
  // "false", and the selector `[data-full-width]` would still match it.
  return (
    <QuickReplies
      {...props}
      data-full-width={fullWidthSingle || undefined}
      onSelect={(value, event) => guard(() => onSelect(Number(value), event))}
    >
      {replies.map(toButtonProps).map(({ text, href, target, ...reply }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: replies have no id, and never change their order.
        <QuickReply key={index} value={String(index)} href={href} target={target} disabled={disabled || reply.disabled}>
          {multiline ? text : shorten(text, SINGLE_LINE_LIMIT)}
        </QuickReply>
      ))}
    </QuickReplies>
  );
}

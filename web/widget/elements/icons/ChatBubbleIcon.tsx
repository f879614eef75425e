/*
 * Draws a speech bubble as a solid shape with a smaller rectangle laid over it, which leaves an
 * outline, and optionally a smile.
 */
import type { WidgetIconProps } from "./create-icon";

interface ChatBubbleIconProps extends WidgetIconProps {
  color: string;
  backgroundColor: string;
  /** Collapses the inner bubble, so that the outline becomes a solid shape. */
  filled?: boolean;
  smile?: boolean;
}

export function ChatBubbleIcon({
  color,
  backgroundColor,
  filled = false,
  smile = false,
  size = 32,
  ...props
}: ChatBubbleIconProps) {
  // The rectangle shrinks toward its own center: x = 5 + 22 / 2 = 16 and y = 6 + 16 / 2 = 14. The
  // attributes in `props` come last, so they override the defaults on the `svg`.
  return (
    <svg width={size} height={size} viewBox="0 0 32 32" aria-hidden="true" {...props}>
      <path
        fill={color}
        d="M10 3h12a8 8 0 0 1 8 8v6a8 8 0 0 1-8 8h-7.5l-5.9 4.7A1 1 0 0 1 7 28.9v-4.5A8 8 0 0 1 2 17v-6a8 8 0 0 1 8-8z"
      />
      <rect
        x="5"
        y="6"
        width="22"
        height="16"
        rx="5"
        fill={backgroundColor}
        style={{ transformOrigin: "16px 14px", scale: filled ? "0" : "1", transition: "scale 200ms ease-out" }}
      />
      {smile && (
        <path d="M11.5 14.5a5.2 5.2 0 0 0 9 0" fill="none" stroke={color} strokeWidth="2.4" strokeLinecap="round" />
      )}
    </svg>
  );
}

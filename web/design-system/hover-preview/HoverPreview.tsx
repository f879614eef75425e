import type { FlipOptions, Placement } from "@floating-ui/react";
import { type HTMLProps, type ReactNode, useRef } from "react";
import { useDeferredFloating } from "../floating/use-deferred-floating";
import { HoverPreviewFloating } from "./HoverPreviewFloating";

export interface HoverPreviewOptions {
  children: ReactNode;
  placement?: Placement;
  flipOptions?: FlipOptions;
  /** Pixels between trigger and card. */
  offsetSize?: number;
  /** Milliseconds. */
  openDelay?: number;
  closeDelay?: number;
  /** Each change closes the card. */
  closeSignal?: unknown;
  /** Controls the visibility; hovering then does nothing. */
  isVisible?: boolean;
  /** Keeps an open card hidden until its content is ready. */
  isLoading?: boolean;
  onOpen?: () => void;
  onClose?: () => void;
  className?: string;
  "aria-label"?: string;
  "data-testid"?: string;
}

interface HoverPreviewProps extends HoverPreviewOptions {
  triggerRenderer: ReactNode | (() => ReactNode);
  triggerProps?: HTMLProps<HTMLSpanElement>;
}

/** A card that opens while a mouse rests on its trigger. Until first hovered it costs only the trigger's wrapper. */
export function HoverPreview({ triggerRenderer, triggerProps, ...options }: HoverPreviewProps) {
  const deferred = useDeferredFloating(options.isVisible !== undefined);
  const triggerRef = useRef<HTMLSpanElement>(null);
  return (
    <>
      <span data-testid="hover-preview-trigger" {...triggerProps} {...deferred.triggerProps} ref={triggerRef}>
        {typeof triggerRenderer === "function" ? triggerRenderer() : triggerRenderer}
      </span>
      {deferred.isActive && (
        <HoverPreviewFloating {...options} triggerRef={triggerRef} bindTrigger={deferred.bindTrigger} />
      )}
    </>
  );
}

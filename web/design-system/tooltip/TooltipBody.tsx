import type { FloatingContext } from "@floating-ui/react";
import type { ComponentPropsWithRef, Ref } from "react";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
import { Text } from "../text/Text";
import { DesignToken } from "../tokens/design-tokens";
import styles from "./Tooltip.module.css";
import { TooltipArrow } from "./TooltipArrow";
import type { TooltipBoxProps } from "./tooltip.types";

interface TooltipBodyProps extends TooltipBoxProps {
  context: FloatingContext;
  arrowRef: Ref<SVGSVGElement>;
  status: string;
  /** The position, ref and handlers from Floating UI. */
  floatingProps: ComponentPropsWithRef<"div">;
}

export function TooltipBody({
  context,
  arrowRef,
  status,
  floatingProps,
  children,
  kind,
  className,
  style,
  id,
  fullSpaceContent = false,
  disableDefaultStyles = false,
  customArrow,
  arrowOffsetX,
  arrowOffsetY,
  "data-testid": testId,
}: TooltipBodyProps) {
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the box only keeps its events from the trigger's parents; its role comes with the floating properties.
    // biome-ignore lint/a11y/useKeyWithClickEvents: as above.
    // biome-ignore lint/a11y/useKeyWithMouseEvents: focus opens no other tooltip.
    <div
      {...floatingProps}
      {...(id && { id })}
      data-testid={testId}
      data-status={status}
      // It describes its trigger, and isn't news where it opens in a feed.
      aria-live="off"
      style={{ zIndex: "var(--stacking-context-tooltip)", ...style, ...floatingProps.style }}
      className={classNames(
        !disableDefaultStyles && styles.tooltip,
        !disableDefaultStyles && kind && styles[`tooltip--${kind}`],
        !disableDefaultStyles && fullSpaceContent && styles["tooltip--full-space"],
        className,
      )}
      onMouseOver={(event) => event.stopPropagation()}
      onClick={(event) => event.stopPropagation()}
    >
      {disableDefaultStyles ? (
        children
      ) : (
        <Text
          as="div"
          className={classNames(
            styles.tooltip__content,
            kind === "validation" && styles["tooltip__content--validation"],
          )}
        >
          {kind === "validation" && (
            <Icon
              source={AlertCircle}
              color={DesignToken.SurfaceAccentEmphasisHighNegative}
              className={styles["tooltip__validation-icon"]}
              data-testid="tooltip-validation-icon"
            />
          )}
          {children}
        </Text>
      )}
      <TooltipArrow {...{ context, arrowRef, kind, customArrow, arrowOffsetX, arrowOffsetY }} />
    </div>
  );
}

/*
 * Joins two buttons in one wrapper: the leading half runs the main action, the trailing half opens
 * a menu of options. Both are built as elements first and then placed, the leading one inside a
 * tooltip when just its icon is shown, the trailing one as the trigger of the `ActionMenu`. The
 * breakpoint hook observes the wrapper and decides between label and icon. Whether the menu is
 * open comes from the parent if it passes `menuVisible`, and from local state otherwise. Either
 * half can be loading or off while the other works.
 */
import { type ButtonHTMLAttributes, type ElementType, type MouseEvent, type ReactNode, useState } from "react";
import type { IconComponent } from "@/icons/icon-component";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ActionMenu } from "../action-menu/ActionMenu";
import type { ActionMenuOption } from "../action-menu/action-menu.types";
import { buttonClassNames } from "../button/Button";
import type { ButtonKind, ButtonSize } from "../button/button.types";
import { loaderPropsForKind } from "../button/loader-colors";
import { Pressable } from "../button/Pressable";
import { PressContent } from "../button/PressContent";
import { defaultPressMotion } from "../button/press-motion";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
import { Loader } from "../loader/Loader";
import { useBreakpointDetector } from "../measurement/use-breakpoint-detector";
import { DelayToken } from "../tokens/design-tokens";
import { Tooltip } from "../tooltip/Tooltip";
import styles from "./SplitButton.module.css";

interface SplitButtonProps extends ButtonHTMLAttributes<HTMLElement> {
  kind?: ButtonKind;
  size?: ButtonSize;
  icon?: IconComponent;
  /** Shown alone in the leading half when space is short. */
  breakpointIcon?: IconComponent;
  /**
   * In pixels; it has an effect just together with `breakpointIcon`.
   */
  containerWidthBreakpoint?: number;
  leadingLoading?: boolean;
  trailingLoading?: boolean;
  /**
   * Hidden options are dropped before the menu gets them. If none remain, the trailing half is
   * left out too.
   */
  options: (ActionMenuOption & { hidden?: boolean })[];
  /**
   * Once given, it overrides the local state, so the parent has to update it from `onMenuOpen` and
   * `onMenuClose`.
   */
  menuVisible?: boolean;
  onMenuOpen?: () => void;
  onMenuClose?: () => void;
  /** Explains the trailing half. */
  tooltipContent?: ReactNode;
  "data-testid"?: string;
}

const pressMotion = defaultPressMotion();
/**
 * Kinds whose trailing half goes without the bordered style.
 */
const BORDERLESS: readonly ButtonKind[] = ["primary", "destructive"];
const isSmall = (size: ButtonSize) => size === "xs" || size === "2xs";

function HalfLoader({ kind }: { kind: ButtonKind }) {
  return <Loader size="md" className={buttonClassNames.btn__loader} {...loaderPropsForKind(kind)} />;
}

/** A button with a menu of other ways to do the same. */
export function SplitButton({
  children,
  kind = "primary",
  size = "md",
  icon,
  breakpointIcon,
  containerWidthBreakpoint = 768,
  disabled = false,
  onClick,
  leadingLoading,
  trailingLoading,
  options,
  menuVisible,
  onMenuOpen,
  onMenuClose,
  "data-testid": testId,
  tooltipContent,
  className,
  type = "button",
  ...others
}: SplitButtonProps) {
  const [isMenuOpenByItself, setIsMenuOpenByItself] = useState(false);
  const { isWidthBreakpointDetected, handleResizeRef } = useBreakpointDetector({ width: containerWidthBreakpoint });
  const isMenuOpen = menuVisible ?? isMenuOpenByItself;
  // Without a `breakpointIcon` the label stays at any width, as there would be nothing to show in
  // its place.
  const isNarrow = breakpointIcon !== undefined && isWidthBreakpointDetected;
  const available = options.filter((option) => !option.hidden);
  const shownIcon = isNarrow ? breakpointIcon : icon;
  const label = isNarrow ? undefined : children;
  // A loading flag wins over `disabled` even when it is `false`. With `disabled` and
  // `leadingLoading={false}`, this half stays on and the trailing one is off.
  const isLeadingOff = leadingLoading ?? disabled;
  const isTrailingOff = trailingLoading ?? disabled;
  // Shared by both halves, so that they match in kind and size.
  const look = [buttonClassNames.btn, buttonClassNames[`btn--${kind}`], buttonClassNames[`btn--${size}`]];

  // The remaining button props land here, not on the wrapper, and come first so that the props
  // below them win. When narrow, a plain string label becomes the `aria-label`, unless the caller
  // gave one; a label built from elements is not converted.
  const leading = (
    <Pressable<ElementType>
      as="button"
      {...others}
      type={type}
      data-testid={testId}
      disabled={isLeadingOff}
      aria-disabled={isLeadingOff}
      aria-label={others["aria-label"] ?? (isNarrow && typeof children === "string" ? children : undefined)}
      onClick={isLeadingOff ? undefined : (event: MouseEvent<HTMLElement>) => onClick?.(event)}
      className={classNames(
        ...look,
        styles["split-btn__leading"],
        available.length === 0 && styles["split-btn__leading--alone"],
        isLeadingOff && buttonClassNames["btn--disabled"],
        leadingLoading && buttonClassNames["btn--loading"],
        shownIcon && !label && buttonClassNames["btn--icon-only"],
        shownIcon && Boolean(label) && buttonClassNames["btn--with-left-icon"],
      )}
    >
      {leadingLoading && <HalfLoader kind={kind} />}
      <PressContent as="span" whilePress={pressMotion}>
        {shownIcon && (
          <Icon
            source={shownIcon}
            size={isSmall(size) ? "small" : "medium"}
            className={classNames(
              buttonClassNames.btn__icon,
              buttonClassNames["btn__icon--left"],
              isSmall(size) && buttonClassNames["btn__icon--small"],
            )}
          />
        )}
        {label && <span className={buttonClassNames.btn__content}>{label}</span>}
      </PressContent>
    </Pressable>
  );

  // The type is fixed to "button", so opening the menu doesn't submit a surrounding form even
  // where the leading half has type "submit". There is no click handler here, because the
  // `ActionMenu` gets this element as its trigger. A test id of "send" becomes
  // "send-menu-trigger".
  const trailing = (
    <Pressable<ElementType>
      as="button"
      type="button"
      data-testid={testId && `${testId}-menu-trigger`}
      disabled={isTrailingOff}
      aria-disabled={isTrailingOff}
      aria-label="Toggle split button menu"
      aria-haspopup="menu"
      aria-expanded={isMenuOpen}
      className={classNames(
        ...look,
        styles["split-btn__trailing"],
        !BORDERLESS.includes(kind) && styles["split-btn__trailing--bordered"],
        isTrailingOff && buttonClassNames["btn--disabled"],
        trailingLoading && buttonClassNames["btn--loading"],
      )}
    >
      {trailingLoading && <HalfLoader kind={kind} />}
      <PressContent as="span" whilePress={pressMotion}>
        <Icon source={ChevronDown} className={styles["split-btn__trailing-icon"]} />
      </PressContent>
    </Pressable>
  );

  // The ref and `className` belong to the wrapper, which stays in place when the leading half
  // moves into or out of the tooltip.
  return (
    <div
      ref={handleResizeRef}
      className={classNames(styles["split-btn"], breakpointIcon && styles["split-btn--responsive"], className)}
    >
      {isNarrow && children ? (
        <Tooltip
          kind="invert"
          placement="top"
          portal
          hoverOnDelay={DelayToken.Slow}
          hoverOffDelay={0}
          triggerClassName={styles["split-btn__tooltip-trigger"]}
          triggerRenderer={leading}
        >
          {children}
        </Tooltip>
      ) : (
        leading
      )}
      {available.length > 0 && (
        <ActionMenu
          options={available}
          visible={isMenuOpen}
          placement="bottom-end"
          portal
          onOpen={() => {
            // Local state is set even if `menuVisible` is given; it then doesn't affect what is
            // shown, and the callback lets the parent decide.
            setIsMenuOpenByItself(true);
            onMenuOpen?.();
          }}
          onClose={() => {
            setIsMenuOpenByItself(false);
            onMenuClose?.();
          }}
          triggerRenderer={
            tooltipContent ? (
              <Tooltip kind="invert" placement="top" portal triggerRenderer={trailing}>
                {tooltipContent}
              </Tooltip>
            ) : (
              trailing
            )
          }
        />
      )}
    </div>
  );
}

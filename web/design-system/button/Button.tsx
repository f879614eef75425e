/*
 * Renders a button, or a link when there is an `href`, with an optional icon, loader, sliding
 * label and tooltip. The props are first reduced to a few flags, and these choose the element, its
 * accessible name, its classes and whether clicks count. `Pressable` tracks the press around the
 * content and `PressContent` shrinks it, while the loader sits beside that content and stays
 * unscaled. If there is a tooltip, the finished button becomes its trigger.
 */
import {
  type AnchorHTMLAttributes,
  type ButtonHTMLAttributes,
  cloneElement,
  type ElementType,
  isValidElement,
  type MouseEvent,
  type ReactElement,
  type ReactNode,
  type Ref,
  useContext,
} from "react";
import type { IconComponent } from "@/icons/icon-component";
import { classNames } from "../class-names";
import { Icon, type IconProps } from "../icon/Icon";
import { useDecoratedHref } from "../link/link-decoration";
import { Loader } from "../loader/Loader";
import { ExplainedContext } from "../tooltip/explained-context";
import { Tooltip } from "../tooltip/Tooltip";
import type { TooltipProps } from "../tooltip/tooltip.types";
import styles from "./Button.module.css";
import type { ButtonKind, ButtonSize } from "./button.types";
import { loaderPropsForKind } from "./loader-colors";
import { Pressable } from "./Pressable";
import { PressContent } from "./PressContent";
import { defaultPressMotion } from "./press-motion";
import { useAnimatedLabel } from "./use-animated-label";
import { useSubmitRegistration } from "./use-submit-registration";

/**
 * The props that `renderIcon` sets on an icon passed as an element.
 */
type IconElement = ReactElement<{ className?: string; size?: IconProps["size"]; disabled?: boolean }>;

export interface ButtonProps
  extends ButtonHTMLAttributes<HTMLElement>,
    Pick<AnchorHTMLAttributes<HTMLElement>, "href" | "target" | "rel" | "download"> {
  kind?: ButtonKind;
  size?: ButtonSize;
  fullWidth?: boolean;
  loading?: boolean;
  loaderLabel?: string;
  icon?: IconComponent | IconElement | null;
  /**
   * Applies only to an icon passed as a component. Elements carry their own props.
   */
  iconProps?: Omit<IconProps, "source" | "size">;
  /** Any content in the icon's place. */
  iconSlot?: ReactNode;
  iconPosition?: "left" | "right";
  /** Shows only the icon until hovered. */
  animatedLabel?: boolean;
  tooltipContent?: ReactNode;
  tooltipProps?: Omit<TooltipProps, "triggerRenderer" | "children">;
  ref?: Ref<HTMLElement>;
  "data-testid"?: string;
}

/**
 * Made once and shared by all buttons, so it stays the same from render to render.
 */
const pressMotion = defaultPressMotion();
/**
 * These kinds get no class for an icon beside the label, and an extra background class when the
 * icon stands alone.
 */
const LINK_LIKE: readonly ButtonKind[] = ["text", "link", "link-light"];

/**
 * Only a plain string can serve as an `aria-label`. Anything else gives undefined, and the next
 * candidate for the name gets its turn.
 */
const textOf = (content: ReactNode) => (typeof content === "string" ? content : undefined);

/** A loading or explained button isn't `disabled`, so that it keeps its focus. Its clicks and submissions are cancelled. */
function ignoreClick(event: MouseEvent) {
  event.preventDefault();
  // A clickable parent, such as a table row, must not react to a button that is off.
  event.stopPropagation();
}

/** The button's class names, for composite controls such as split buttons. */
export const buttonClassNames = styles;

export function Button({
  kind = "secondary",
  size = "md",
  type = "button",
  form,
  href,
  fullWidth = false,
  loading = false,
  disabled = false,
  loaderLabel,
  icon = null,
  iconProps,
  iconSlot,
  iconPosition = "left",
  animatedLabel = false,
  tooltipContent,
  tooltipProps,
  children,
  className,
  onClick,
  onMouseEnter,
  onMouseLeave,
  onBlur,
  onKeyUp,
  ref,
  "aria-label": label,
  "aria-labelledby": labelledBy,
  ...others
}: ButtonProps) {
  const isOff = loading || disabled;
  // An explained button doesn't get the native `disabled`, which would take it out of the tab
  // order and hide the explanation from keyboard users.
  const isExplained = useContext(ExplainedContext) || Boolean(tooltipContent);
  const hasIcon = icon !== null || Boolean(iconSlot);
  const isIconOnly = hasIcon && !children;
  // Without an icon nothing would be left to see when collapsed, and without children there is
  // nothing to slide out.
  const isAnimated = Boolean(animatedLabel && children && hasIcon);
  const isSmall = size === "xs" || size === "2xs";
  const isLinkLike = LINK_LIKE.includes(kind);
  const Tag: ElementType = href ? "a" : "button";

  const decoratedHref = useDecoratedHref(href);
  // Only a primary submit button that isn't a link registers with its form. The caller's `ref`
  // goes along, since the element's own ref is taken by `attach`.
  const attach = useSubmitRegistration(kind === "primary" && type === "submit" && !href, ref);
  // The caller's four handlers pass through the hook, and what it returns is attached in their
  // place.
  const animation = useAnimatedLabel(isAnimated, { onMouseEnter, onMouseLeave, onBlur, onKeyUp });

  const iconClassName = classNames(
    styles.btn__icon,
    styles[`btn__icon--${iconPosition}`],
    isSmall && styles["btn__icon--small"],
  );
  // `xs-tall-icon` isn't small here, which gives it the bigger icon in a 24 px button.
  const iconSize = isSmall ? "small" : "medium";
  const renderIcon = () => {
    // An element is cloned so that it gets the button's classes and size, whatever size it came
    // with. `icon` takes precedence over `iconSlot`.
    if (isValidElement<{ className?: string }>(icon))
      return cloneElement(icon as IconElement, {
        className: classNames(icon.props.className, iconClassName),
        size: iconSize,
        disabled,
      });
    if (icon)
      return (
        <Icon
          {...iconProps}
          source={icon as IconComponent}
          size={iconSize}
          className={classNames(iconClassName, iconProps?.className)}
        />
      );
    return iconSlot && <span className={iconClassName}>{iconSlot}</span>;
  };

  // The first candidate that exists wins: the explicit label, the tooltip's text for a lone icon,
  // the text of a collapsed label. An icon with the tooltip "Delete" is named "Delete". An
  // ordinary button gets no `aria-label`, and its visible text names it.
  const name =
    label ?? (isIconOnly ? textOf(tooltipContent) : undefined) ?? (isAnimated ? textOf(children) : undefined);
  // The order of the props matters. When the button is off, `ignoreClick` replaces `onClick` and
  // the `href` is left out, so a disabled link has no target. `others` may override what stands
  // before it, but not the handlers, ref, name and classes that follow.
  const button = (
    <Pressable<ElementType>
      as={Tag}
      aria-busy={loading || undefined}
      aria-disabled={isOff}
      disabled={disabled && !isExplained}
      type={type}
      form={form}
      {...(isOff ? { onClick: ignoreClick } : { href: decoratedHref, onClick })}
      {...others}
      {...animation.handlers}
      ref={attach}
      aria-label={name}
      aria-labelledby={labelledBy}
      className={classNames(
        styles.btn,
        styles[`btn--${kind}`],
        styles[`btn--${size}`],
        loading && styles["btn--loading"],
        fullWidth && styles["btn--full-width"],
        hasIcon && !isIconOnly && !isLinkLike && styles[`btn--with-${iconPosition}-icon`],
        isIconOnly && styles["btn--icon-only"],
        isIconOnly && isLinkLike && styles["btn--icon-only--bg"],
        isOff && styles["btn--disabled"],
        isAnimated && styles["btn--animated-label"],
        isAnimated && animation.isExpanded && styles["btn--animated-label--expanded"],
        className,
      )}
    >
      {loading && (
        <Loader
          {...loaderPropsForKind(kind)}
          className={styles.btn__loader}
          label={loaderLabel}
          data-testid="button-loader"
        />
      )}
      <PressContent as="span" whilePress={pressMotion}>
        {renderIcon()}
        {children && (
          <span className={styles.btn__content} style={isAnimated ? { maxWidth: animation.maxWidth } : undefined}>
            {isAnimated ? <span ref={animation.labelRef}>{children}</span> : children}
          </span>
        )}
      </PressContent>
    </Pressable>
  );
  // `tooltipProps` can change the tooltip's kind, but its trigger class is joined with the
  // button's own. Full width has to be set on the trigger as well, because it wraps the button.
  if (!tooltipContent) return button;
  return (
    <Tooltip
      kind="invert"
      {...tooltipProps}
      triggerClassName={classNames(
        styles.btn__trigger,
        fullWidth && styles["btn__trigger--full-width"],
        tooltipProps?.triggerClassName,
      )}
      triggerRenderer={button}
    >
      {tooltipContent}
    </Tooltip>
  );
}

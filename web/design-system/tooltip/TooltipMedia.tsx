/*
 * Stacks optional media, a title, a text and up to two buttons as tooltip content. Each button
 * comes either as a finished element or as a descriptor that renderButton turns into a Button,
 * with a kind chosen from the theme.
 */
import { type CSSProperties, isValidElement, type ReactElement, type ReactNode } from "react";
import { Button, type ButtonProps } from "../button/Button";
import type { ButtonKind } from "../button/button.types";
import { classNames } from "../class-names";
import { Heading } from "../heading/Heading";
import { Text } from "../text/Text";
import { TooltipCloseButton, type TooltipTheme } from "./TooltipCloseButton";
import styles from "./TooltipContents.module.css";

/**
 * Takes other Button props as they are; label and handleClick stand in for children and onClick.
 */
interface ButtonDescriptor extends Omit<ButtonProps, "children" | "onClick"> {
  label: ReactNode;
  handleClick: NonNullable<ButtonProps["onClick"]>;
}

interface TooltipMediaProps {
  title: ReactNode;
  text: ReactNode;
  image?: { src: string; alt: string };
  /** An `Illustration`, in place of an image. */
  illustration?: ReactElement;
  /** The URL of a muted video. */
  video?: string;
  theme?: TooltipTheme;
  handleCloseAction?: () => void;
  primaryButton?: ReactElement | ButtonDescriptor;
  secondaryButton?: ReactElement | ButtonDescriptor;
  /**
   * Together with style and the test id, this is spread on the outermost element.
   */
  id?: string;
  className?: string;
  style?: CSSProperties;
  "data-testid"?: string;
}

/**
 * The kind passed in is a default: a descriptor with its own kind or size overrides it, since its
 * props are spread later. The click handler comes last and always is handleClick.
 */
function renderButton(button: ReactElement | ButtonDescriptor | undefined, kind: ButtonKind) {
  // A finished element keeps its own look and ignores kind, and a missing button renders nothing.
  if (!button || isValidElement(button)) return button;
  const { label, handleClick, ...others } = button as ButtonDescriptor;
  return (
    <Button kind={kind} size="sm" {...others} onClick={handleClick}>
      {label}
    </Button>
  );
}

/** Tooltip content with an image or video, a text and buttons. */
export function TooltipMedia({
  title,
  text,
  image,
  illustration,
  video,
  theme,
  handleCloseAction,
  primaryButton,
  secondaryButton,
  className,
  ...others
}: TooltipMediaProps) {
  // Shifts both button kinds: primary and text become secondary and link-inverted on the inverted
  // theme.
  const isInverted = theme === "invert";
  // Image, illustration and video don't exclude each other; those given appear in that order. The
  // title gets its with-close class only when none of them stands between it and the close button.
  return (
    <div {...others} className={classNames(styles["tooltip-media__media"], className)}>
      {handleCloseAction && <TooltipCloseButton theme={theme} onClick={handleCloseAction} />}
      {image && (
        <div className={styles["tooltip-media__container"]}>
          <img src={image.src} alt={image.alt} />
        </div>
      )}
      {illustration && <div className={styles["tooltip-media__container"]}>{illustration}</div>}
      {video && (
        <div className={styles["tooltip-media__container"]}>
          <video src={video} autoPlay muted loop playsInline />
        </div>
      )}
      <Heading
        size="xs"
        as="div"
        textWrap="balance"
        className={classNames(
          styles["tooltip-header--info"],
          handleCloseAction && !image && !illustration && !video && styles["tooltip-header--info--with-close"],
        )}
      >
        {title}
      </Heading>
      <Text as="div">{text}</Text>
      {(primaryButton || secondaryButton) && (
        <div
          className={classNames(styles["tooltip-media-footer"], isInverted && styles["tooltip-media-footer--invert"])}
        >
          {renderButton(primaryButton, isInverted ? "secondary" : "primary")}
          {renderButton(secondaryButton, isInverted ? "link-inverted" : "text")}
        </div>
      )}
    </div>
  );
}

/*
 * Builds the standard dialog on `ModalBase`, choosing between two layouts by `variant`. The
 * introduction layout hands the `introduction*` props to `ModalIntroduction`, while the other one
 * stacks header, body and footer from `title`, `children` and `footer`. Both share one close
 * button and one generated title id, which goes to the visible heading and can name the box.
 */
import { type ReactNode, useId } from "react";
import { classNames } from "../class-names";
import { Heading } from "../heading/Heading";
import styles from "./Modal.module.css";
import { ModalBase, type ModalBaseProps } from "./ModalBase";
import { ModalCloseButton } from "./ModalCloseButton";
import { type IntroductionProps, ModalIntroduction } from "./ModalIntroduction";

export interface ModalProps extends ModalBaseProps, IntroductionProps {
  title?: ReactNode;
  footer?: ReactNode;
  hideCloseButton?: boolean;
  /**
   * Applies to the body around `children`, so the introduction layout ignores it.
   */
  contentClassName?: string;
}

/** A modal dialog. It is open while rendered; the parent closes it in `onClose`. */
export function Modal({
  title,
  footer,
  hideCloseButton = false,
  contentClassName,
  introductionMedia,
  introductionIllustration,
  introductionTitle,
  introductionBody,
  introductionFooter,
  children,
  ...base
}: ModalProps) {
  const titleId = useId();
  const isIntroduction = base.variant === "introduction";
  const hasOwnTitle = Boolean(isIntroduction ? introductionTitle : title);
  // A caller's `aria-labelledby` wins, and an `aria-label` suppresses the generated id because
  // `aria-labelledby` would take precedence over it. With no title this stays undefined, which
  // lets `ModalBase` use the id that a heading such as the one in `ModalActionContent` reports.
  const labelledBy = base["aria-labelledby"] ?? (hasOwnTitle && !base["aria-label"] ? titleId : undefined);
  // `false` when hidden, so the overlay wrapper drops out too, and so does the header unless there
  // is a title.
  const closeButton = !hideCloseButton && <ModalCloseButton onClick={base.onClose} />;
  return (
    <ModalBase {...base} aria-labelledby={labelledBy}>
      {isIntroduction ? (
        <>
          {closeButton && <div className={styles["modal__close-overlay"]}>{closeButton}</div>}
          <ModalIntroduction
            introductionMedia={introductionMedia}
            introductionIllustration={introductionIllustration}
            introductionTitle={introductionTitle}
            introductionBody={introductionBody}
            introductionFooter={introductionFooter}
            titleId={titleId}
          />
        </>
      ) : (
        <>
          {(title || closeButton) && (
            <div className={classNames(styles.modal__header, !title && styles["modal__header--without-heading"])}>
              {title && (
                <Heading as="h2" id={titleId} className={styles.modal__heading}>
                  {title}
                </Heading>
              )}
              {closeButton}
            </div>
          )}
          <div className={classNames(styles.modal__body, contentClassName)}>{children}</div>
          {footer && <div className={styles.modal__footer}>{footer}</div>}
        </>
      )}
    </ModalBase>
  );
}

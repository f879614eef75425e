/*
 * Frames one section of the walkthrough, with a header above whatever content it is given. It
 * measures its own content element, adapts its styles and heading size when that is narrow, and
 * passes the result down by context, so that nested components needn't measure again. Clicks
 * inside it are reported to the walkthrough's navigation.
 */
import { createContext, type ReactNode, useContext } from "react";
import { classNames } from "@/design-system/class-names";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { useBreakpointDetector } from "@/design-system/measurement/use-breakpoint-detector";
import { Text } from "@/design-system/text/Text";
import type { IconComponent } from "@/icons/icon-component";
import styles from "./Walkthrough.module.css";
import { useWalkthroughNavigation, type WalkthroughSectionId } from "./walkthrough-navigation";

const MOBILE_WIDTH = 640;

/**
 * The default means that a component outside a section is treated as wide.
 */
const MobileContext = createContext(false);

/** Whether the section around the caller is narrow. */
export const useWalkthroughMobile = (): boolean => useContext(MobileContext);

export const Eyebrow = ({ icon, children }: { icon: IconComponent; children: string }) => (
  <Text as="span" size="sm" semiBold className={styles.eyebrow}>
    <Icon source={icon} size="xsmall" />
    {children}
  </Text>
);

interface WalkthroughSectionProps {
  /**
   * Becomes the element's id, which the hash of a return path points to.
   */
  id: WalkthroughSectionId;
  title: string;
  description?: ReactNode;
  eyebrow?: ReactNode;
  headingLevel?: "h1" | "h2";
  children?: ReactNode;
}

export function WalkthroughSection({
  id,
  title,
  description,
  eyebrow,
  headingLevel = "h2",
  children,
}: WalkthroughSectionProps) {
  const { reportInteraction } = useWalkthroughNavigation();
  const { isWidthBreakpointDetected: isMobile, handleResizeRef } = useBreakpointDetector({ width: MOBILE_WIDTH });
  // The capture phase sees a click before the handlers inside do, even if one of them stops its
  // propagation. In a section with tabs, the report without a tab therefore comes first and the
  // one with a tab follows.
  return (
    <section id={id} className={styles.section} onClickCapture={() => reportInteraction(id)}>
      <div ref={handleResizeRef} className={classNames(styles.section__content, isMobile && styles.mobile)}>
        <MobileContext value={isMobile}>
          <header className={styles.section__header}>
            {eyebrow}
            <Heading as={headingLevel} size={isMobile ? "md" : "lg"} textWrap="balance">
              {title}
            </Heading>
            {description && (
              <Text as="p" textWrap="balance" className={styles.secondary}>
                {description}
              </Text>
            )}
          </header>
          {children}
        </MobileContext>
      </div>
    </section>
  );
}

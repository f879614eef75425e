/*
 * Lists the catalogue's groups in a drawer above the page and hands the prompt of the chosen
 * example to the caller. The caller owns the open state, which the drawer can change only by
 * calling onClose. Between that state and the screen stands the animation hook: it tells whether
 * the drawer is mounted and, apart from that, whether it is to look open.
 */
import { useId, useRef } from "react";
import { Button } from "@/design-system/button/Button";
import { FloatingPortal } from "@/design-system/floating/FloatingPortal";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { useAnimations } from "@/design-system/motion/use-animations";
import { Text } from "@/design-system/text/Text";
import { DurationToken } from "@/design-system/tokens/design-tokens";
import { useMilliseconds } from "@/design-system/tokens/use-milliseconds";
import { Close } from "@/icons/lib/Close";
import { EXAMPLE_GROUPS } from "./example-catalogue";
import { GuideDrawer } from "./guide/GuideDrawer";
import guideStyles from "./guide/guide.module.css";
import styles from "./starter.module.css";

interface ExampleCatalogueDrawerProps {
  isOpen: boolean;
  onClose: () => void;
  /**
   * Gets the example's whole prompt, not its title or param. The drawer calls onClose right after
   * it, so the handler needn't close anything.
   */
  onSelect: (prompt: string) => void;
}

/** All examples, by what they are for. */
export function ExampleCatalogueDrawer({ isOpen, onClose, onSelect }: ExampleCatalogueDrawerProps) {
  // Shared by the heading and the drawer, so that the drawer can refer to its title.
  const titleId = useId();
  // Gives the animation hook the same element that the drawer renders.
  const elementRef = useRef<HTMLDivElement>(null);
  const animationDuration = useMilliseconds(DurationToken.Fast2);
  const { isOpen: isVisible, isMounted } = useAnimations({ isVisible: isOpen, elementRef, animationDuration });
  // Tests isMounted rather than isOpen, because leaving at once when isOpen turns false would cut
  // off the closing animation. The line has to stay below the hooks, which must run in every
  // render.
  if (!isMounted) return null;
  return (
    <FloatingPortal>
      <GuideDrawer ref={elementRef} titleId={titleId} isVisible={isVisible} onClose={onClose}>
        <header className={guideStyles.header}>
          <Heading as="h2" size="sm" bold id={titleId}>
            Ideas for skills
          </Heading>
          <Button kind="plain" size="sm" icon={Close} aria-label="Close ideas" onClick={onClose} />
        </header>
        <div className={guideStyles.content}>
          {EXAMPLE_GROUPS.map(({ title, examples }) => (
            <section key={title} className={guideStyles.section}>
              <Heading as="h3" size="xs">
                {title}
              </Heading>
              <ul className={guideStyles.ideas}>
                {examples.map(({ param, title: name, icon, prompt }) => (
                  <li key={param}>
                    <button
                      type="button"
                      className={styles.example}
                      onClick={() => {
                        onSelect(prompt);
                        onClose();
                      }}
                    >
                      <Icon source={icon} size="small" />
                      <Text semiBold>{name}</Text>
                    </button>
                  </li>
                ))}
              </ul>
            </section>
          ))}
        </div>
      </GuideDrawer>
    </FloatingPortal>
  );
}

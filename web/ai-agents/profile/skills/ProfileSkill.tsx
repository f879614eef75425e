/*
 * Draws one skill as a row with a switch, a decorative preview and a panel of settings that folds
 * out below. The parent owns both the open and the enabled state, and this component only reports
 * clicks. What it keeps itself concerns remounting: one counter restarts the preview, another
 * gives each opening fresh settings, and a closing flag holds the old settings in place until the
 * fold animation ends.
 */
import { type FocusEvent, Fragment, type ReactNode, useId, useLayoutEffect, useRef, useState } from "react";
import { isFocusFree } from "@/design-system/focus/focus-return";
import { Icon } from "@/design-system/icon/Icon";
import { Collapsible } from "@/design-system/motion/Collapsible";
import { Switch } from "@/design-system/switch/Switch";
import { Text } from "@/design-system/text/Text";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import styles from "./ProfileSkill.module.css";

interface ProfileSkillProps {
  title: string;
  description: string;
  enabled: boolean;
  disabled: boolean;
  isPending: boolean;
  /**
   * Controlled by the parent; onToggle asks for a change but doesn't make one here.
   */
  isOpen: boolean;
  onEnabledChange: (isEnabled: boolean) => void;
  onToggle: () => void;
  /** An animated scene. It starts over whenever pointer or focus leaves the row. */
  preview: ReactNode;
  /** The settings. They are mounted anew each time the row opens. */
  content: ReactNode;
}

/** A skill that is switched in its row and set up below it. */
export function ProfileSkill({
  title,
  description,
  enabled,
  disabled,
  isPending,
  isOpen,
  onEnabledChange,
  onToggle,
  preview,
  content,
}: ProfileSkillProps) {
  const id = useId();
  const [playCount, setPlayCount] = useState(0);
  // While the row closes, its settings stay in view. Each opening gets new ones.
  const [{ wasOpen, openings, isClosing }, setOpening] = useState({ wasOpen: isOpen, openings: 0, isClosing: false });
  // Adjusts the state during rendering, so React renders again before showing anything stale.
  // Storing the new isOpen in wasOpen is what stops this from looping. Opening raises openings
  // from 0 to 1 and thereby changes the key around the settings; closing leaves it at 1, so the
  // same settings stay mounted while they fold away.
  if (isOpen !== wasOpen) setOpening({ wasOpen: isOpen, openings: openings + Number(isOpen), isClosing: !isOpen });
  const toggleRef = useRef<HTMLButtonElement>(null);
  const panelRef = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    if (!isOpen) return;
    // Read now, because the ref may already be empty when the cleanup runs on unmount.
    const panel = panelRef.current;
    return () => {
      // Runs when the row closes or unmounts. Focus returns to the row's button if it is free or
      // still inside the panel, but is left alone if the user has moved on to another control.
      if (isFocusFree() || panel?.contains(document.activeElement)) toggleRef.current?.focus({ preventScroll: true });
    };
  }, [isOpen]);
  // A new count is a new key on the preview, so React remounts it and its animation starts from
  // the beginning.
  const restart = () => setPlayCount((count) => count + 1);

  // Transitions of elements inside the settings bubble up to the panel too, so only one that ends
  // on the panel itself clears the closing flag and removes the content.
  return (
    <div className={isOpen ? styles["skill--open"] : undefined}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: it only restarts the decoration. */}
      <div
        className={styles.summary}
        onMouseLeave={restart}
        onBlur={({ currentTarget, relatedTarget }: FocusEvent) => !currentTarget.contains(relatedTarget) && restart()}
      >
        <button
          ref={toggleRef}
          type="button"
          aria-expanded={isOpen}
          aria-controls={`${id}-panel`}
          aria-labelledby={`${id}-title`}
          aria-describedby={`${id}-description`}
          className={styles.toggle}
          onClick={onToggle}
        />
        <div className={styles.switch}>
          <Switch
            size="compact"
            ariaLabel={title}
            on={enabled}
            state={isPending ? "loading" : "regular"}
            disabled={disabled || isPending}
            onChange={onEnabledChange}
          />
        </div>
        <div className={styles.texts}>
          <Text as="div" bold className={styles.title}>
            <span id={`${id}-title`}>{title}</span>
            <Icon source={ChevronDown} size="small" className={styles.chevron} />
          </Text>
          <Text as="div" size="sm" id={`${id}-description`} className={styles.description}>
            {description}
          </Text>
        </div>
        {/* biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: the button does the same. */}
        <div key={playCount} className={styles.preview} onClick={onToggle}>
          {preview}
        </div>
      </div>
      <Collapsible
        ref={panelRef}
        role="region"
        id={`${id}-panel`}
        aria-labelledby={`${id}-title`}
        isOpen={isOpen}
        onTransitionEnd={({ target, currentTarget }) =>
          target === currentTarget && setOpening((opening) => ({ ...opening, isClosing: false }))
        }
      >
        <Fragment key={openings}>{(isOpen || isClosing) && content}</Fragment>
      </Collapsible>
    </div>
  );
}

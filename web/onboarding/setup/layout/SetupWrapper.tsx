import { type ReactNode, useEffect, useMemo, useRef, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { useAnimationControl } from "@/design-system/motion/AnimationControlProvider";
import { SegmentedControl } from "@/design-system/segmented-control/SegmentedControl";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { RuxoLogoFull } from "@/icons/lib/RuxoLogoFull";
import styles from "./SetupWrapper.module.css";
import { SetupLayoutContext } from "./setup-layout-context";

const VIEWS = [
  { id: "setup", label: "Setup" },
  { id: "preview", label: "Preview" },
] as const;
type View = (typeof VIEWS)[number]["id"];

interface SetupWrapperProps {
  activeStepKey: string;
  /** What the active step is about. */
  preview?: ReactNode;
  /** In a narrow window the preview can take the step's place. Otherwise only wide windows show it. */
  showMobilePreviewToggle?: boolean;
  /** The active step. */
  children: ReactNode;
}

/** The two columns of the wizard. */
export function SetupWrapper({ activeStepKey, preview, showMobilePreviewToggle = false, children }: SetupWrapperProps) {
  const { isAnimationEnabled } = useAnimationControl();
  const [actionsBar, setActionsBar] = useState<HTMLElement | null>(null);
  const layout = useMemo(() => ({ actionsBar }), [actionsBar]);
  const [opened, setOpened] = useState({ stepKey: activeStepKey, view: "setup" as View });
  // Each step starts with its form.
  const view = opened.stepKey === activeStepKey ? opened.view : "setup";
  const contentRef = useRef<HTMLDivElement>(null);
  // The button that ended the last step is gone, and the focus with it, unless a field of this step has taken it.
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each step.
  useEffect(() => {
    if (!contentRef.current?.contains(document.activeElement)) contentRef.current?.focus({ preventScroll: true });
  }, [activeStepKey]);
  const isToggleable = Boolean(preview) && showMobilePreviewToggle;

  return (
    <SetupLayoutContext value={layout}>
      <main
        className={classNames(
          styles["setup-wrapper"],
          isToggleable && view === "preview" && styles["setup-wrapper--view-preview"],
        )}
      >
        {isToggleable && (
          <div className={styles["setup-wrapper__toggle"]}>
            <SegmentedControl
              fullWidth
              buttons={[...VIEWS]}
              currentId={view}
              onButtonClick={(id) => setOpened({ stepKey: activeStepKey, view: id as View })}
            />
          </div>
        )}
        <div key={activeStepKey} className={styles["setup-wrapper__step"]}>
          <Icon
            source={RuxoLogoFull}
            size="xxxlarge"
            color={DesignToken.ContentBasicPrimary}
            aria-label="Ruxo"
            className={styles["setup-wrapper__logo"]}
          />
          <div
            ref={contentRef}
            tabIndex={-1}
            className={classNames(
              styles["setup-wrapper__content"],
              isAnimationEnabled && styles["setup-wrapper__content--animated"],
            )}
          >
            {children}
          </div>
        </div>
        {preview && <div className={styles["setup-wrapper__preview"]}>{preview}</div>}
        <div ref={setActionsBar} className={styles["setup-wrapper__actions-nav"]} />
      </main>
    </SetupLayoutContext>
  );
}

import { type ReactNode, useMemo, useState } from "react";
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
  const isToggleable = Boolean(preview) && showMobilePreviewToggle;

  return (
    <SetupLayoutContext value={layout}>
      <main className={classNames(styles.wrapper, isToggleable && view === "preview" && styles["wrapper--preview"])}>
        {isToggleable && (
          <div className={styles.toggle}>
            <SegmentedControl
              fullWidth
              buttons={[...VIEWS]}
              currentId={view}
              onButtonClick={(id) => setOpened({ stepKey: activeStepKey, view: id as View })}
            />
          </div>
        )}
        <div className={styles.step}>
          <Icon
            source={RuxoLogoFull}
            size="xxxlarge"
            color={DesignToken.ContentBasicPrimary}
            aria-label="Ruxo"
            className={styles.logo}
          />
          <div
            key={activeStepKey}
            className={classNames(styles.content, isAnimationEnabled && styles["content--animated"])}
          >
            {children}
          </div>
        </div>
        {preview && <div className={styles.preview}>{preview}</div>}
        <div ref={setActionsBar} className={styles.actions} />
      </main>
    </SetupLayoutContext>
  );
}

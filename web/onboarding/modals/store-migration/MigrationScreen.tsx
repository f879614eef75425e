import type { CSSProperties, ReactNode } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { ModalBase } from "@/design-system/modal/ModalBase";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { RuxoLogoFull } from "@/icons/lib/RuxoLogoFull";
import styles from "./MigrationScreen.module.css";

interface MigrationScreenProps {
  /** Beside the step, in a window that is wide enough. */
  panel?: ReactNode;
  /** The URL of an image. */
  panelBackground: string;
  children: ReactNode;
}

/** A dialog that takes the whole window, for a step on the way from the legacy live-chat product. */
export const MigrationScreen = ({ panel, panelBackground, children }: MigrationScreenProps) => (
  <ModalBase aria-label="Migrate your Quintaro integration to Ruxo" className={styles.screen}>
    <div className={styles.content}>
      <Icon source={RuxoLogoFull} size="xxxlarge" color={DesignToken.ContentBasicPrimary} />
      {children}
    </div>
    {panel && (
      <div
        className={styles.panel}
        style={{ "--migration-screen-panel-background": `url("${panelBackground}")` } as CSSProperties}
      >
        {panel}
      </div>
    )}
  </ModalBase>
);

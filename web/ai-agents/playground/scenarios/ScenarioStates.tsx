/*
 * Provides the loading and error views that both scenario tabs share. The caller gives the label
 * or title, and the error view passes its button's click to the caller's retry.
 */
import type { ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";
import { getLoadingAdvice } from "@/foundation/http/api-error";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import styles from "./PlaygroundScenarios.module.css";

/**
 * Each width is also the key of its bar, so the values have to differ.
 */
const WIDTHS = ["85%", "70%", "90%", "60%", "75%"];

/**
 * Children land inside the status region, so the generation steps are part of what it announces.
 */
export const ScenariosSkeleton = ({ label, children }: { label: string; children?: ReactNode }) => (
  <div role="status" aria-busy aria-label={label} className={styles.tab}>
    <SkeletonWrapper variant="vertical" animated className={styles.skeleton}>
      {WIDTHS.map((width) => (
        <SkeletonText key={width} width={width} height={16} />
      ))}
    </SkeletonWrapper>
    {children}
  </div>
);

/**
 * The alert role has the failure read out when it replaces the skeleton.
 */
export const ScenariosError = ({ title, error, onRetry }: { title: string; error: unknown; onRetry: () => void }) => (
  <div role="alert" className={styles.tab}>
    <EmptyState
      centered
      icon={<Icon source={AlertCircle} />}
      title={title}
      description={getLoadingAdvice(error)}
      actions={
        <Button size="sm" onClick={onRetry}>
          Try again
        </Button>
      }
    />
  </div>
);

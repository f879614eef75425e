/*
 * The common frame of the screens that edit a team's forms, with their toasts, labels and
 * analytics. `FormBaseline` shows a skeleton or an error until the queries have settled, and only
 * then mounts the editor. `FormScreen` lays out the editor inside a `SettingsForm` and sends the
 * preview through `InPreviewColumn`, so the preview appears only within a `PreviewPage`.
 */
import type { UseQueryResult } from "@tanstack/react-query";
import { type ComponentProps, type ReactNode, useEffect, useEffectEvent, useState } from "react";
import type { FieldValues } from "react-hook-form";
import { useLocation } from "react-router";
import { ListState } from "@/design-system/list/ListState";
import { SettingsForm } from "@/design-system/settings-form/SettingsForm";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { showToast } from "@/design-system/toast/toasts";
import { track } from "@/services/analytics/analytics.instance";
import { InPreviewColumn } from "../form-builder/PreviewPage";
import { ShowInWidgetToggleSkeleton } from "../form-builder/ShowInWidgetToggle";
import { REQUIRED_FIELDS_MISSING } from "../form-builder/validate-item";
import styles from "./Forms.module.css";
import { GROUP_PARAM } from "./group-search-param";

export const SAVE_MESSAGES = { successMessage: "Changes saved.", errorMessage: "Couldn't save changes." };

export const showInvalidToast = (content = REQUIRED_FIELDS_MISSING): void => void showToast({ kind: "error", content });

export const getSubmitLabel = (isShown: boolean): string => (isShown ? "Save and publish" : "Save as draft");

/** How analytics events name a switch's state. */
export const describeEnabled = (isOn: boolean): string => (isOn ? "enabled" : "disabled");

/**
 * Reports once per mount. A `groupId` that changes without a remount isn't reported again.
 */
export function useTrackFormOpened(groupId: number): void {
  const { state } = useLocation();
  // The effect event reads the current group and location without making them dependencies.
  // `state` is null when the navigation carried none, hence the `?.`.
  const report = useEffectEvent(() =>
    track().widgetFormSettingsOpened({ team_id: String(groupId), referring_location: state?.referring_location }),
  );
  useEffect(() => report(), []);
}

interface SkeletonProps {
  withHeader?: boolean;
  singleField?: boolean;
}

/**
 * `singleField` draws one block 160 high in place of three rows of 48.
 */
export function FormScreenSkeleton({ withHeader = false, singleField = false }: SkeletonProps) {
  return (
    <div role="status" aria-label="Loading" className={styles.screen}>
      {withHeader && <SkeletonText animated width="100%" height={88} />}
      <SkeletonText animated width="70%" />
      <ShowInWidgetToggleSkeleton />
      {(singleField ? [1] : [1, 2, 3]).map((row) => (
        <SkeletonText key={row} animated width="100%" height={singleField ? 160 : 48} />
      ))}
    </div>
  );
}

interface FormBaselineProps extends SkeletonProps {
  /** What the editor's first values come from. */
  queries: Pick<UseQueryResult, "isError" | "isFetching" | "isPending" | "refetch">[];
  children: ReactNode;
}

/** Mounts an editor once its data has arrived and is fresh. From then on no refetch takes the editor away. */
export function FormBaseline({ queries, children, ...skeleton }: FormBaselineProps) {
  // Both flags are needed. A query with cached data can be refetching without being pending, and a
  // paused or disabled one can be pending without fetching. Either would give the editor stale or
  // absent first values.
  const isFetching = queries.some((query) => query.isFetching || query.isPending);
  const failed = queries.filter((query) => query.isError);
  const [isLoaded, setIsLoaded] = useState(false);
  // Setting state while rendering makes React render again at once, without showing the skeleton
  // in between. `!isLoaded` keeps this from looping. The flag never goes back to false, so a later
  // refetch or error leaves the editor and its unsaved input in place.
  if (!isLoaded && !isFetching && failed.length === 0) setIsLoaded(true);
  if (isLoaded) return children;
  return (
    <ListState
      query={{
        data: undefined,
        isError: failed.length > 0,
        isFetching,
        // Only the failed queries are repeated; the others keep their data.
        refetch: () => Promise.all(failed.map((query) => query.refetch())),
      }}
      count={0}
      empty={null}
      errorTitle="We couldn't load these settings"
      skeleton={<FormScreenSkeleton {...skeleton} />}
    >
      {null}
    </ListState>
  );
}

type FormScreenProps<Values extends FieldValues, Output> = ComponentProps<typeof SettingsForm<Values, Output>> & {
  header?: ReactNode;
  description: string;
  toggle: ReactNode;
  preview: ReactNode;
};

/** The editor of one of a team's forms, with its preview. */
export function FormScreen<Values extends FieldValues, Output>({
  header,
  description,
  toggle,
  preview,
  children,
  ...settingsForm
}: FormScreenProps<Values, Output>) {
  // `settingsForm` is spread last, so a screen can replace `recordParam` and `onInvalid`. The
  // arrow function keeps the arguments of `onInvalid` from becoming the toast's text.
  return (
    <>
      <SettingsForm recordParam={GROUP_PARAM} onInvalid={() => showInvalidToast()} {...settingsForm}>
        <div className={styles.screen}>
          {header}
          <Text as="div" className={styles.secondary}>
            {description}
          </Text>
          {toggle}
          {children}
        </div>
      </SettingsForm>
      <InPreviewColumn>{preview}</InPreviewColumn>
    </>
  );
}

/*
 * Drives the form that picks a GTM account and container and creates the widget's tag there. It
 * begins with the container detected on the website, which a lookup resolves to the account and
 * container that fill the form. If none was detected, the lookup fails with anything but a 404, or
 * the user asks to choose, it switches to pickers and loads the accounts and their containers. A
 * successful submit leads to the step for publishing the tag.
 */
import { useQueries, useQuery } from "@tanstack/react-query";
import { useEffect, useState } from "react";
import { z } from "zod";
import { requiredText } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { ApiError } from "@/foundation/http/api-error";
import { HttpStatus } from "@/foundation/http/http-status";
import { gtmAccountsQuery, gtmContainerLookupQuery, gtmContainersQuery } from "@/services/websites/gtm";
import { useSuspenseWebsite } from "@/services/websites/website.get";
import { useCreateWebsiteScript } from "@/services/websites/websites.create";
import { WebsiteTechnologyName } from "@/services/websites/websites.types";
import { useFlowNavigation } from "../flow/use-flow-navigation";
import { useWidgetInstallationAnalytics } from "../use-widget-installation-analytics";

const schema = z.object({
  selectedAccount: requiredText("Select a GTM account."),
  selectedContainer: requiredText("Select a container."),
});

/** The accounts that the connected Google account may see, with the containers of all of them. */
function useGtmContainers(externalAccountUuid: string, enabled: boolean) {
  // Loads in two stages: the container queries are built from the accounts, so there are none
  // until those arrive. Three accounts, for example, lead to one request and then three more.
  const accountsQuery = useQuery({ ...gtmAccountsQuery(externalAccountUuid), enabled });
  const accounts = accountsQuery.data?.account ?? [];
  const queries = useQueries({
    queries: accounts.map(({ accountId }) => ({ ...gtmContainersQuery(externalAccountUuid, accountId), enabled })),
  });
  // isLoadingError marks a query that failed before it ever had data. A failed refetch of loaded
  // data therefore offers no retry, and a retry repeats only the queries that failed.
  const failed = [accountsQuery, ...queries].filter(({ isLoadingError }) => isLoadingError);
  return {
    accounts,
    containers: queries.flatMap(({ data }) => data?.container ?? []),
    isLoading: queries.some(({ isLoading }) => isLoading),
    /** Present while something could not be loaded. */
    retry: failed.length > 0 ? () => void Promise.all(failed.map(({ refetch }) => refetch())) : undefined,
  };
}

export function useGtmInstallationForm(websiteUuid: string) {
  const { technologies, widget_installation } = useSuspenseWebsite(websiteUuid).data;
  const externalAccountUuid = widget_installation?.eam_uuid ?? "";
  // Compared with a container's publicId in the options below, not with containerId, which is the
  // id that the form stores and submits.
  const detectedContainerId =
    technologies?.find(({ name }) => name === WebsiteTechnologyName.GTM)?.data?.container_id ?? "";
  const [isEditRequested, setEditsRecommendedContainer] = useState(false);

  // Switched off once the pickers take over. Data it has already fetched stays available, so the
  // detected container remains the form's saved value.
  const lookup = useQuery({
    ...gtmContainerLookupQuery(externalAccountUuid, detectedContainerId),
    enabled: Boolean(detectedContainerId && externalAccountUuid) && !isEditRequested,
  });
  const detected = lookup.data;
  // A 404 is reported to the form as missing access to the detected container, and doesn't open
  // the pickers by itself.
  const lacksAccess = lookup.error instanceof ApiError && lookup.error.status === HttpStatus.NotFound;
  // The state is set during render, which React allows for a component's own state; the check of
  // isEditRequested keeps it from looping. While mustEdit holds, setting the state to false is
  // undone at once.
  const mustEdit = !detectedContainerId || (lookup.isLoadingError && !lacksAccess);
  // Once the pickers are shown they stay, even if a later lookup succeeds.
  if (mustEdit && !isEditRequested) setEditsRecommendedContainer(true);
  const { accounts, containers, isLoading, retry } = useGtmContainers(externalAccountUuid, isEditRequested);

  const form = useSchemaForm({
    schema,
    saved: { selectedAccount: detected?.accountId ?? "", selectedContainer: detected?.containerId ?? "" },
  });
  const { selectedAccount, selectedContainer } = form.watch();
  const { setValue } = form;
  // Falls back to the detected container while the list is not loaded, so that the prefilled pair
  // isn't taken for a mismatch.
  const container = containers.find(({ containerId }) => containerId === selectedContainer) ?? detected;
  const isOfOtherAccount = selectedContainer !== "" && container?.accountId !== selectedAccount;
  // Example: container A of account 1 is selected and the user switches to account 2. A still
  // belongs to 1, so the selection is cleared and a container has to be chosen again.
  useEffect(() => {
    if (isOfOtherAccount) setValue("selectedContainer", "");
  }, [isOfOtherAccount, setValue]);

  const { mutateAsync: createScript } = useCreateWebsiteScript(websiteUuid);
  const { trackGtmFormFilled } = useWidgetInstallationAnalytics();
  const { goTo } = useFlowNavigation();

  async function onSubmit() {
    // The form-filled event hangs on finally, so it is sent whether the creation succeeds or
    // fails. Navigation needs a truthy result.
    const isDone = await form.submit({
      onSubmit: ({ selectedAccount: account_id, selectedContainer: container_id }) =>
        createScript({
          websiteUuid,
          data: { platform: "gtm", external_account_uuid: externalAccountUuid, settings: { account_id, container_id } },
        }).finally(trackGtmFormFilled),
      errorMessage: "Couldn't create GTM tag. Contact our support.",
    });
    if (isDone) goTo("INSTALL_GTM_PUBLISH_TAG");
  }

  return {
    form,
    onSubmit,
    accountOptions: accounts.map(({ accountId, name }) => ({ key: accountId, name })),
    containerOptions: containers
      .filter(({ accountId }) => accountId === selectedAccount)
      .map(({ containerId, name, publicId }) => ({
        key: containerId,
        name: publicId === detectedContainerId ? `${name} (Recommended)` : name,
      })),
    retryOptions: retry,
    isContainerPickerDisabled: !selectedAccount || isLoading,
    editsRecommendedContainer: isEditRequested,
    setEditsRecommendedContainer,
    isLoadingDetectedContainer: lookup.isLoading,
    detectedContainerName: detected?.name,
    detectedContainerId,
    hasSelectedContainer: selectedContainer !== "",
    hasSelectedDetectedContainer: selectedContainer === detected?.containerId,
    userLacksPermissionsToDetectedContainer: lacksAccess,
  };
}

/*
 * Runs the state machine behind a connection card. An existing credential is answered with at
 * once; a new one goes through connectNew, which either stores the form's values or, for OAuth2,
 * hands over to signIn and its window. Each attempt takes a number from a shared counter, and
 * cancelling or unmounting raises it, so that a late result can't change the state. Credentials
 * left behind by such attempts are deleted. The status returned is partly derived, because a
 * provider without a specification counts as unsupported.
 */
import { useRef, useState } from "react";
import { noop } from "@/foundation/async/noop";
import { logError } from "@/foundation/observability/log-error";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import { useEffectiveTheme } from "@/foundation/theme/use-effective-theme";
import { createPopupReservation, type SignInFlow } from "@/services/integration-flows/popup-reservation";
import type { BuilderOption } from "@/services/skill-builder/skill-builder.types";
import { credentialsClient } from "@/services/workflows/credentials.instance";
import type { CredentialBody, CredentialSpecification } from "@/services/workflows/credentials.types";
import { credentialSpecificationsQuery, useCreateCredential } from "@/services/workflows/credentials.update";
import { type WorkflowApp, WorkflowCredentialAuthType } from "@/services/workflows/workflows-api.types";
import { getWorkflowAppLook } from "../../apps/workflow-app-looks";

/**
 * "unsupported" is never stored; it is worked out in the hook's return value.
 */
export type ConnectionStatus = "idle" | "collecting" | "connecting" | "connected" | "error" | "skipped" | "unsupported";
export type ConnectionErrorReason = "generic" | "popup-blocked" | "oauth";
/** The values of a provider's form. */
export type CredentialData = Record<string, unknown>;

interface ConnectionCard {
  messageId: string;
  provider: WorkflowApp | undefined;
  /** The credentials that exist. */
  options: BuilderOption[];
  onResolved: (answer: { messageId: string; credentialName: string }) => void;
}

/**
 * The first eight characters of a UUID keep the names of several credentials for one app apart.
 */
const createName = (provider: WorkflowApp): string =>
  `${getWorkflowAppLook(provider)?.label ?? provider} ${crypto.randomUUID().slice(0, 8)}`;

/** A credential that was cancelled, or whose sign-in didn't happen, would be offered like any other. */
const dropUnused = (id: string) => void credentialsClient().delete(id).catch(noop);

/** Leads from the choice of a credential, or from its form and the provider's sign-in, to the answer. */
export function useConnectionCard({ messageId, provider, options, onResolved }: ConnectionCard) {
  const specifications = credentialSpecificationsQuery.useQuery();
  const spec = specifications.data?.find((candidate) => candidate.provider === provider);
  const { mutateAsync: createCredential, reset: forgetSecrets } = useCreateCredential();
  const theme = useEffectiveTheme();

  const [status, setStatus] = useState<ConnectionStatus>("idle");
  const [errorReason, setErrorReason] = useState<ConnectionErrorReason>("generic");
  // Holds the id of an option or, for a new credential, its name, which matches no option.
  const [selectedId, setSelectedId] = useState<string | null>(null);
  const [isSubmitting, setIsSubmitting] = useState(false);
  // The open sign-in. The card can be cancelled exactly while this is set.
  const [flow, setFlow] = useState<SignInFlow | null>(null);
  /** What was typed before an attempt failed. */
  const [data, setData] = useState<CredentialData>({});

  // The function is passed as an initializer, so there is one reservation object for the card's
  // whole life.
  const [popup] = useState(createPopupReservation);
  /** Only the newest attempt may change the state. */
  const attempt = useRef(0);
  // A ref, because abandon may run after the answer but before the flow is cleared. Without it,
  // the card would fall back from "connected" to "idle".
  const isAnswered = useRef(false);
  /** A failed attempt may have made its credential all the same. Under its name, the next one replaces that. */
  const failedName = useRef<string>(undefined);
  // Outdates a running attempt, so that its result is dropped, and gives up the popup.
  useUnmountEffect(() => {
    attempt.current++;
    popup.finalize();
  });

  // Uses up the name of a failed attempt. If "Mail 1a2b3c4d" couldn't be created, the next attempt
  // takes that name again; if that fails as well, create remembers it anew.
  function takeName(app: WorkflowApp): string {
    const name = failedName.current ?? createName(app);
    failedName.current = undefined;
    return name;
  }

  const create = (credential: CredentialBody): Promise<string> =>
    createCredential(credential).catch((error: unknown) => {
      failedName.current = credential.name;
      throw error;
    });

  // The typed values are cleared here, as no later attempt needs them.
  function answer(credentialName: string): void {
    isAnswered.current = true;
    setStatus("connected");
    setData({});
    onResolved({ messageId, credentialName });
  }

  function fail(reason: ConnectionErrorReason): void {
    setErrorReason(reason);
    setStatus("error");
  }

  async function signIn(
    { provider: app, type, metadata }: CredentialSpecification,
    values: CredentialData,
    reserved: SignInFlow,
    isNewest: () => boolean,
  ): Promise<void> {
    // A complete specification needs no credential beforehand, and the sign-in itself returns the
    // name. Otherwise the credential is created first and the sign-in completes it.
    const name = metadata.isComplete ? null : takeName(app);
    const credentialId = name && (await create({ name, provider: app, type, data: values }));
    if (isNewest()) {
      setSelectedId(name);
      // Without a name the status stays "idle", and the open flow alone tells the card to show
      // Cancel.
      setStatus(name ? "connecting" : "idle");
      setFlow(reserved);
    }
    const result = await reserved.run({ provider: app, credentialName: name, theme });
    // Comes before the check for the newest attempt, so that a cancelled attempt cleans up after
    // itself too.
    if (credentialId && result.status !== "connected") dropUnused(credentialId);
    if (!isNewest()) return;
    if (result.status === "connected") {
      setSelectedId(result.credentialName);
      answer(result.credentialName);
    } else if (result.status === "cancelled") setStatus("idle");
    else {
      logError("Failed to sign in at an integration:", result.error);
      fail(result.reason);
    }
  }

  async function connectNew(values: CredentialData = {}): Promise<void> {
    if (!spec) return;
    // If this is attempt 1, cancelling raises the counter to 2, isNewest turns false here, and the
    // next attempt gets 3.
    const number = ++attempt.current;
    const isNewest = () => attempt.current === number;
    setIsSubmitting(true);
    setData(values);
    let reserved: SignInFlow | undefined;
    try {
      if (spec.type === WorkflowCredentialAuthType.OAuth2) {
        // Reserved before anything is awaited, while the user's click still counts. Browsers tend
        // to block a window that is opened later.
        const reservation = popup.reserve();
        if (reservation.status === "error") return fail("popup-blocked");
        reserved = reservation.flow;
        await signIn(spec, values, reserved, isNewest);
        return;
      }
      const name = takeName(spec.provider);
      setSelectedId(name);
      setStatus("connecting");
      const id = await create({ name, provider: spec.provider, type: spec.type, data: values });
      // If the card was unmounted in the meantime, nobody takes the answer, so the new credential
      // is removed.
      if (isNewest()) answer(name);
      else dropUnused(id);
    } catch (error) {
      logError("Failed to connect an integration:", error);
      // Gives up the reserved window if, for example, the credential couldn't be created.
      reserved?.cancel();
      if (isNewest()) fail("generic");
    } finally {
      // Resets the mutation after success and failure alike, since the submitted values went
      // through it.
      forgetSecrets();
      // An outdated attempt must leave these alone, as they may belong to a newer one.
      if (isNewest()) {
        setIsSubmitting(false);
        setFlow(null);
      }
    }
  }

  // A complete specification has nothing to ask, so the form is left out and the attempt starts
  // right away.
  function startNewCredential(): void {
    setSelectedId(null);
    if (spec?.metadata.isComplete) void connectNew();
    else setStatus("collecting");
  }

  // The counter goes up first, so that whatever the cancelled flow still reports is outdated. The
  // attempt then no longer tidies up the state, which is why it is reset here.
  function cancel(): void {
    attempt.current++;
    flow?.cancel();
    setFlow(null);
    setIsSubmitting(false);
    setStatus("idle");
  }

  const selectedCredential = options.find(({ id }) => id === selectedId);
  const backToIdle = () => setStatus("idle");
  return {
    spec,
    isSpecLoading: specifications.isLoading,
    specError: specifications.error,
    reloadSpec: () => void specifications.refetch(),
    credentials: options,
    selectedCredential,
    /** The name of a new credential, or the label of a chosen one. */
    credentialLabel: selectedCredential?.label ?? selectedId,
    status: specifications.data && !spec && status !== "skipped" ? "unsupported" : status,
    isSubmitting,
    errorReason,
    data,
    cancel: flow ? cancel : undefined,
    /** Ends a sign-in that nobody waits for. */
    abandon() {
      if (flow && !isAnswered.current) cancel();
    },
    selectCredential(id: string) {
      setSelectedId(id);
      setStatus("idle");
    },
    startNewCredential,
    connect() {
      // An option whose value isn't a string can't be an answer, and like no selection at all it
      // leads to a new credential.
      if (typeof selectedCredential?.value === "string") answer(selectedCredential.value);
      else startNewCredential();
    },
    submit: (values: CredentialData) => void connectNew(values),
    reset: backToIdle,
    retry: backToIdle,
    skip() {
      setData({});
      setStatus("skipped");
    },
  };
}

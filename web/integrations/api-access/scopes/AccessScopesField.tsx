/*
 * Binds the scope selector to a field of any form and covers the states of loading the scopes. The
 * caller runs the query and passes its result in; depending on that, a skeleton, an error with a
 * retry button or the selector itself appears.
 */
import type { FieldValues } from "react-hook-form";
import { Alert } from "@/design-system/alert/Alert";
import { type Binding, useBoundField } from "@/design-system/form/bound-fields";
import { getLoadingAdvice } from "@/foundation/http/api-error";
import type { AccessScopeSelection } from "@/services/accounts/scopes/access-scopes.types";
import { AccessScopesSelector, AccessScopesSelectorSkeleton } from "./AccessScopesSelector";
import type { useAccessScopesQuery } from "./use-access-scopes-query";

interface AccessScopesFieldProps<Values extends FieldValues> extends Binding<Values, AccessScopeSelection> {
  scopes: ReturnType<typeof useAccessScopesQuery>;
  description: string;
  disabled: boolean;
}

/** The scopes of a token or a client in its form, once they are loaded. */
export function AccessScopesField<Values extends FieldValues>({
  control,
  name,
  scopes,
  description,
  disabled,
}: AccessScopesFieldProps<Values>) {
  // Has to stay above the early returns, since React needs the same hooks to run on each render.
  const { value, onChange, validation } = useBoundField<Values, AccessScopeSelection>({ control, name });
  const texts = { label: "Access scopes", description };
  // A retry after an error shows the skeleton again; otherwise the error would stay on screen
  // while the new request runs.
  if (scopes.isPending || (scopes.isError && scopes.isFetching)) return <AccessScopesSelectorSkeleton {...texts} />;
  if (scopes.isError) {
    return (
      <Alert
        kind="error"
        title="Couldn't load access scopes"
        primaryButton={{ children: "Try again", onClick: () => void scopes.refetch() }}
      >
        {getLoadingAdvice(scopes.error)}
      </Alert>
    );
  }
  // Past both checks the query has succeeded, so its model can be used.
  return (
    <AccessScopesSelector
      {...texts}
      model={scopes.model}
      value={value}
      onChange={onChange}
      error={validation.errorMessage}
      disabled={disabled}
    />
  );
}

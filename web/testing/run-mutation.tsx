/*
 * Renders a mutation hook without a screen, starts it once and resolves with its result; if the
 * mutation fails, the promise rejects.
 */
import { renderDataHook } from "./render-data-hook";

interface Mutation<Result, Variables> {
  mutateAsync: (variables: Variables) => Promise<Result>;
}

/** Uses a mutation hook as a component would. */
export async function runMutation<Result, Variables>(
  useMutationHook: () => Mutation<Result, Variables>,
  variables: Variables,
): Promise<Result> {
  const { result } = await renderDataHook(useMutationHook);
  return result.current.mutateAsync(variables);
}

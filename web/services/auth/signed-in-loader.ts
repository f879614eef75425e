import type { ClientLoaderFunctionArgs } from "react-router";
import { authService } from "./auth.instance";

/** A loader that loads nothing while the page is leaving for the sign-in. Loaders of nested routes run side by side. */
export const signedInLoader =
  <Result>(load: (args: ClientLoaderFunctionArgs) => Promise<Result>) =>
  async (args: ClientLoaderFunctionArgs): Promise<Result | null> =>
    (await authService().getAccessToken()) ? load(args) : null;

import type { LoaderFunctionArgs } from "react-router";
import { authService } from "./auth.instance";

/** A loader that loads nothing while the page is leaving for the sign-in. Loaders of nested routes run side by side. */
export const signedInLoader =
  <Result>(load: (args: LoaderFunctionArgs) => Promise<Result>) =>
  async (args: LoaderFunctionArgs): Promise<Result | null> =>
    (await authService().getAccessToken()) ? load(args) : null;

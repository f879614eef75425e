import { createPublicApi } from "../core/endpoint";
import { describeError } from "../core/service";

/** The control API, through which tests set up data, act as customers and inject faults. It needs no sign-in. */
export const controlApi = createPublicApi({ basePath: "/sandbox", describeError, isUnobserved: true });

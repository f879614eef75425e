import { FERNHOLT_API } from "../fernholt-api.constants";

export const licensesKeys = {
  get: (id: string) => [FERNHOLT_API, "licenses", id],
};

/*
 * Gives each relevant field of a record a verdict, and accepts the record when no verdict is
 * negative. Relevant are the record's own keys that the configuration knows, without the ignored
 * ones, and after them the mapped fields. Mappings and ignored keys can still be added after
 * construction and affect later checks.
 */
import { hasValue } from '#base/presence';
import type { FieldConstraint, FormConfig } from './form-config';

/** Checks a field of a record against the constraint of another name. */
export interface ConstraintKeyMapping {
  readonly sourceKey: string;
  readonly configKey: string;
}

export interface FieldValidity {
  readonly key: string;
  readonly isValid: boolean;
}

type Fields = Record<string, unknown>;

/** Checks whether a stored record has all required fields. It does not validate their format. */
export class ModelValidator {
  readonly configKeys: readonly string[];
  readonly mappings: ConstraintKeyMapping[];
  readonly ignoreKeys: string[];

  constructor(
    readonly config: FormConfig,
    mappings?: readonly ConstraintKeyMapping[] | null,
    ignoreKeys: readonly string[] = [],
  ) {
    this.configKeys = Object.keys(config);
    // Copies, so that later additions do not change the caller's lists.
    this.mappings = [...(mappings ?? [])];
    this.ignoreKeys = [...ignoreKeys];
  }

  validateModel(model: object | null | undefined): boolean {
    // A missing record is invalid, but one without any relevant field is valid.
    return this.getModelValidationMap(model)?.every(({ isValid }) => isValid) ?? false;
  }

  getModelValidationMap(model: object | null | undefined): FieldValidity[] | null {
    if (!model) return null;
    const fields = model as Fields;
    // A required field is skipped when the record lacks its key, but fails when the key is there
    // with an empty value.
    const ownKeys = Object.keys(model)
      .filter((key) => this.configKeys.includes(key) && !this.ignoreKeys.includes(key))
      .map((key) => ({ sourceKey: key, configKey: key }));
    // Mapped fields are judged even if the record lacks them or they are ignored. Their configKey
    // must exist in the configuration, since an empty value makes its constraint be read.
    return [...ownKeys, ...this.mappings].map(({ sourceKey, configKey }) => ({
      key: sourceKey,
      isValid: isComplete(fields[sourceKey], this.config[configKey], fields),
    }));
  }

  mapPropToConfig(sourceKey: string, configKey: string): void {
    // The first mapping wins: a second one for either name is dropped.
    const isMapped = this.mappings.some(
      (mapping) => mapping.sourceKey === sourceKey || mapping.configKey === configKey,
    );
    if (!isMapped) this.mappings.push({ sourceKey, configKey });
  }

  ignoreProp(name: string): void {
    if (!this.ignoreKeys.includes(name)) this.ignoreKeys.push(name);
  }
}

function isComplete(value: unknown, constraint: FieldConstraint, fields: Fields): boolean {
  if (hasValue(value)) return true;
  const { isRequired, requiredOr } = constraint;
  // An empty phoneNumber passes if mobileNumber has a value; if both are empty, both fail. An
  // optional field without partners may be empty.
  return !isRequired && (!requiredOr?.length || requiredOr.some((name) => hasValue(fields[name])));
}

/**
 * What the rules ask of data objects that are not in `dataTable` yet. An entry gives way to the object by itself as
 * soon as that has its line there; delete it then.
 */
export interface AwaitedObjects {
  tianming: { fateBeanList?: readonly ({ level: number } | null)[] };
}

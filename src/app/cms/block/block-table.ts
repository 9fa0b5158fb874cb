import { InjectionToken, Type } from '@angular/core';

export type BlockLoader = () => Promise<Type<unknown>>;

/**
 * The blocks of one feature: for each module type of the CMS the block itself, or one for each content type.
 * Loaders only: a page loads just the code of the blocks on it.
 */
export interface BlockTable {
  Funcional?: Record<string, BlockLoader>;
  ArrayModulos?: Record<string, BlockLoader>;
  MenuPie?: BlockLoader;
  Generico?: BlockLoader;
  Banner?: BlockLoader;
  GenericoNBA?: BlockLoader;
  PopUp?: BlockLoader;
  FeedBack?: BlockLoader;
}

/** The tables of all features; the app says where they are. */
export const BLOCK_TABLES = new InjectionToken<() => Promise<readonly BlockTable[]>>('BlockTables');

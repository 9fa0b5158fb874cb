import { Injectable, Type, inject } from '@angular/core';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { BLOCK_TABLES, BlockLoader, BlockTable } from '../block/block-table';
import { COLUMN_SEPARATOR } from '../page/page-columns';

/** Finds the block that shows a module, in the tables of all features. */
@Injectable({ providedIn: 'root' })
export class CmsModuleToComponentProvider {
  static readonly dashboardHeaderAppContentTypeId = 'dashboardLineSelector';
  static readonly dashboardFooterModuleTypeId = 'MenuPie';

  private readonly loadTables = inject(BLOCK_TABLES);
  private readonly logs = inject(LogsProvider);
  private tables?: Promise<readonly BlockTable[]>;

  /** Nothing when no block is known for the module, or when its code does not load. */
  async mapToComponent(moduleType: string, contentType: string): Promise<Type<unknown> | undefined> {
    try {
      const loader = await this.findLoader(moduleType, contentType);
      if (loader) return await loader();
      if (contentType !== COLUMN_SEPARATOR) this.log(`no block for ${moduleType} ${contentType}`);
    } catch {
      this.tables = undefined;
      this.log(`code of ${moduleType} ${contentType} did not load`);
    }
    return undefined;
  }

  private async findLoader(moduleType: string, contentType: string): Promise<BlockLoader | undefined> {
    this.tables ??= this.loadTables();
    for (const table of await this.tables) {
      const entry = Object.hasOwn(table, moduleType) ? table[moduleType as keyof BlockTable] : undefined;
      if (typeof entry === 'function') return entry;
      if (entry && Object.hasOwn(entry, contentType)) return entry[contentType];
    }
    return undefined;
  }

  private log(message: string): void {
    this.logs.warningLog('CmsModuleToComponentProvider ', message);
  }
}

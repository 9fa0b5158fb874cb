import { Injectable, Type, inject } from '@angular/core';
import { JsonRecord, readText } from '@app/shell/json/read-json';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { onMissingCode } from '@app/shell/missing-code';
import { BLOCK_TABLES, BlockLoader, BlockTable } from '../block/block-table';
import { CmsModuleKeys } from '../models/cms-page.model';
import { COLUMN_SEPARATOR } from '../page/page-columns';
import { BlockName } from './usual-blocks';

/** Finds the block that shows a module, in the tables of all features. */
@Injectable({ providedIn: 'root' })
export class CmsModuleToComponentProvider {
  static readonly dashboardHeaderAppContentTypeId = 'dashboardLineSelector';
  static readonly dashboardFooterModuleTypeId = 'MenuPie';

  private readonly loadTables = inject(BLOCK_TABLES, { optional: true });
  private readonly logs = inject(LogsProvider);
  private tables?: Promise<readonly BlockTable[]>;
  /** Even code that is there keeps an `import()` waiting for some frames, in which the page would stand empty. */
  private readonly loaded = new Map<BlockLoader, Type<unknown>>();

  /** Nothing when no block is known for the module, or when its code does not load. */
  async mapToComponent(moduleType: string, contentType: string): Promise<Type<unknown> | undefined> {
    try {
      const loader = await this.findLoader(moduleType, contentType);
      if (loader) return await this.load(loader);
      if (contentType !== COLUMN_SEPARATOR) this.log(`no block for ${moduleType} ${contentType}`);
    } catch {
      this.tables = undefined;
      this.log(`code of ${moduleType} ${contentType} did not load`);
    }
    return undefined;
  }

  /** Fetches code ahead of its page. Never rejects. */
  async preload(blocks: readonly BlockName[]): Promise<void> {
    const names = blocks.map((block) => (typeof block === 'string' ? (['Funcional', block] as const) : block));
    await Promise.all(names.map(([moduleType, contentType = '']) => this.mapToComponent(moduleType, contentType)));
  }

  /**
   * A reload, the forward button and a link from outside lead to any page, unless one of its blocks says
   * `static readonly notByAddress = true`: it starts work as it opens, or makes no sense without the step before.
   */
  async opensByAddress(modules: readonly JsonRecord[]): Promise<boolean> {
    const { MODULE_TYPE, MODULE_APP_CONTENT_TYPE } = CmsModuleKeys;
    const blocks = await Promise.all(
      modules.map((module) =>
        this.mapToComponent(readText(module[MODULE_TYPE]), readText(module[MODULE_APP_CONTENT_TYPE])),
      ),
    );
    return !blocks.some((block) => block && 'notByAddress' in block);
  }

  private async load(loader: BlockLoader): Promise<Type<unknown>> {
    const block = this.loaded.get(loader) ?? (await loader().catch(onMissingCode));
    this.loaded.set(loader, block);
    return block;
  }

  private async findLoader(moduleType: string, contentType: string): Promise<BlockLoader | undefined> {
    this.tables ??= this.loadTables?.().catch(onMissingCode);
    for (const table of (await this.tables) ?? []) {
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

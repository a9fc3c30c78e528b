export * as Bless from './Bless';
